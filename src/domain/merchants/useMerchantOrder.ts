import { LOGIN_ENDED, type Reply } from '@contract/api/endpoint'
import { PriceChange, type MchOrderDetail, type MchRefundDetail } from '@contract/records/merchantTrade'
import { computed, reactive, ref } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { onShow, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { oneAtATime } from '@/utils/oneAtATime'

type Shown = MchOrderDetail & Partial<MchRefundDetail>

/** An order of the user's own shop, or an after-sale request about one, whichever the page's link names. */
export function useMerchantOrder() {
  const { order_id, order_refund_id, pricing } = usePage().options
  const isStatus = !!order_refund_id

  const order = createLoader({
    ask: (): Promise<Reply<Shown>> =>
      isStatus
        ? getData(apiTable.shop.refund_detail, 'GET', { order_refund_id })
        : getData(apiTable.shop.send_detail, 'GET', { order_id }),
  })
  onShow(() => void order.load())
  usePullToRefresh(order)

  /** The price panel is open. */
  const isMask = ref(!!pricing)

  /** Each change counts from the price as ordered, so that one whose answer got lost can be sent again. */
  const notarize = oneAtATime(async (isReduction: boolean, price: string) => {
    const type = isReduction ? PriceChange.Reduction : PriceChange.Surcharge
    const fields = { order_id: order.record?.order_id, type, price }
    const reply = await answerToTap(getData(apiTable.shop.edit_price, 'POST', fields))
    if (reply) void showToast({ title: reply.code === 0 ? '改价成功' : (reply.msg ?? '') })
    if (reply?.code === 0) isMask.value = false
    // Whoever has to log in first goes on with what he has typed.
    if (reply?.code === LOGIN_ENDED) return
    await order.load()
    if (isSet(order.record?.is_pay)) isMask.value = false
  })

  /** The buyer wants something back, which the merchant answers on his computer. */
  const isAsked = computed(() =>
    isStatus ? Number(order.record?.goods_list[0]?.refund_status) === 0 : isSet(order.record?.awaits_refund),
  )

  return reactive({ order, isStatus, isAsked, isMask, getShipments: () => (isMask.value = true), notarize })
}
