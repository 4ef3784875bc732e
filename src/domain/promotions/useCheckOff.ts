import { createLoader } from '@/domain/loading/loader'
import type { apiTable } from '@/domain/server/apiTable'
import { askMasked } from '@/domain/server/askMasked'
import { getData } from '@/domain/server/request'
import { onShow, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { confirm } from '@/utils/confirm'
import { oneAtATime } from '@/utils/oneAtATime'

export type CheckOffEndpoints = Pick<typeof apiTable.miaosha, 'clerk_detail' | 'clerk'>

/** The order whose pickup code has led a member of the staff here. */
export function useCheckOff({ clerk_detail, clerk }: CheckOffEndpoints) {
  const { order_id } = usePage().options
  const order = createLoader({ ask: () => getData(clerk_detail, 'GET', { order_id }) })
  onShow(() => void order.load())

  const clerkOrder = oneAtATime(async () => {
    if (!(await confirm('提示', '是否核销该订单？', undefined, undefined, { cancelText: '否', confirmText: '是' }))) return
    const reply = await askMasked(() => getData(clerk, 'POST', { order_id }))
    if (reply) void showToast({ title: reply.msg ?? '' })
    // Somebody else may have been quicker, and an answer that got lost may have been a yes.
    await order.load()
  })

  return { order, clerkOrder }
}
