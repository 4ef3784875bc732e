import type { Endpoint, Reply } from '@contract/api/endpoint'
import type { AfterSaleRecord } from '@contract/records/afterSale'
import { reactive } from 'vue'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { onPullDownRefresh, onShow, stopPullDownRefresh, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'

export interface AfterSaleEndpoints {
  refund_detail: Endpoint<Reply<AfterSaleRecord>>
  refund_send: Endpoint
}

/** The after-sale record that the page's link names, new at each show. */
export function useAfterSaleRecord({ refund_detail, refund_send }: AfterSaleEndpoints) {
  const order_refund_id = usePage().options.id
  const state = reactive({
    order_refund: undefined as AfterSaleRecord | undefined,
    /** Why there is nothing to show; empty when no answer came. */
    problem: undefined as string | undefined,
    express_index: undefined as number | undefined,
    express_no: '',
    load,
    refundSend: oneAtATime(refundSend),
  })

  async function load() {
    const reply = await unlessLost(getData(refund_detail, 'GET', { order_refund_id }))
    state.problem = reply?.code === 0 ? undefined : (reply?.msg ?? '')
    if (reply?.code === 0) state.order_refund = reply.data
    return reply
  }

  /** Tells the shop which parcel brings the goods back. */
  async function refundSend() {
    const company = state.order_refund?.express_list[state.express_index ?? -1]
    const user_send_express_no = state.express_no.trim()
    if (!company) return void showToast({ title: '请选择快递公司' })
    if (!user_send_express_no) return void showToast({ title: '请填写快递单号' })
    const parcel = { order_refund_id, user_send_express: company.name, user_send_express_no }
    const reply = await unlessLost(getData(refund_send, 'POST', parcel))
    if (!reply) return
    void showToast({ title: reply.msg ?? '' })
    if (reply.code === 0) await load()
  }

  onShow(() => void load())
  onPullDownRefresh(async () => {
    const reply = await load()
    stopPullDownRefresh()
    void showToast({ title: reply?.code === 0 ? '刷新成功' : reply?.msg || '刷新失败，请检查网络重试' })
  })

  return state
}
