import type { OrderRow } from '@contract/records/order'
import type { PayChoice, PhoneChargeCoupon } from '@contract/records/payment'
import { shallowReactive } from 'vue'
import { settleOrder } from '@/domain/checkout/ownSubmits'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import type { OpenPayment } from '@/domain/payment/payHandOff'
import { promotionLink } from '@/domain/promotions/kinds'
import { answerToTap } from '@/domain/server/answerToTap'
import { getData } from '@/domain/server/request'
import { buildLink, navigateTo } from '@/platform/pages'
import type { OrderAction } from './allowedActions'
import { againBuy, type BoughtBefore } from './buyAgain'
import { createOrderChanges } from './changeOrder'
import type { OrderKind } from './orderKind'
import { usePayAgain, type PayAgainOptions } from './payAgain'
import type { PayableAlone } from './payAlone'

/** What actions need to know of an order. */
type ActedOrder = BoughtBefore &
  Pick<OrderRow, 'order_no' | 'order_type' | 'type' | 'order_refund_id' | 'img_file_url' | 'pay_price' | keyof PayChoice>

const paysAlone = (order: ActedOrder): order is ActedOrder & PayableAlone => !!order.pay_type_list

/** A picture to be shown to somebody, such as the shop's staff. */
export interface OrderPicture {
  title: string
  hint?: string
  url: string
}

interface OrderActionOptions extends Pick<PayAgainOptions, 'acceptedCodes'> {
  /** Something has happened to an order. */
  reload: () => unknown
  /** A payment may earn a turn of the prize wheel. */
  wheel?: boolean
  /** How far a supplier's refund page leads back. */
  back_num?: number
  /** Shows an order's after-sale records. Without it, the one that the order names opens. */
  serviceOrder?: (order: ActedOrder) => void
}

const SETTLED_PAUSE = 300

/** What the buyer does with his orders on the page that calls this; `OrderWindows` shows what it opens. */
export function useOrderActions(
  { endpoints, pages }: OrderKind,
  { reload, wheel, back_num, serviceOrder, ...payment }: OrderActionOptions,
) {
  /** The last one that the buyer has done something to. */
  let acted: ActedOrder | undefined

  function done() {
    if (acted) settleOrder(acted.order_id)
    return reload()
  }

  const showCoupon = ({ phoneChargeInfo }: OpenPayment) => {
    state.phoneChargeInfo = phoneChargeInfo?.id ? phoneChargeInfo : undefined
  }
  /** No payment app was left, so that no return asks for the wheel. */
  const afterFunds = (payment: OpenPayment) => {
    showCoupon(payment)
    if (wheel) void payAgain.payment.lotteryCheckOrder(payment.order_id)
  }
  const state = shallowReactive({
    payAgain: usePayAgain({
      ...payment,
      endpoints,
      settled: { pause: SETTLED_PAUSE, first: done, next: afterFunds },
      paid: { wheel, first: done, next: showCoupon },
      outdated: reload,
    }),
    changes: createOrderChanges({ endpoints }, { done, refused: reload }),
    picture: undefined as OrderPicture | undefined,
    /** The clerk who was shown a code may have handed the goods over meanwhile. */
    closePicture() {
      state.picture = undefined
      reload()
    },
    /** A coupon that a payment has earned. */
    phoneChargeInfo: undefined as PhoneChargeCoupon | undefined,
    act(name: OrderAction, order: ActedOrder) {
      acted = order
      void handlers[name](order)
    },
  })
  const { changes, payAgain } = state

  onOtherViewer(() => {
    Object.assign(state, { picture: undefined, phoneChargeInfo: undefined })
    payAgain.onCancelPay()
    payAgain.alone.onCancel()
  })

  async function orderQrcode({ order_id, order_no }: ActedOrder) {
    const reply = await answerToTap(getData(endpoints.get_qrcode, 'GET', { order_id, order_no }))
    if (reply?.code !== 0) return
    state.picture = { title: '核销二维码', hint: '到店后请向店员出示', url: reply.data.url }
  }

  const handlers: Record<OrderAction, (order: ActedOrder) => unknown> = {
    cancelRefund: ({ order_id }) => changes.cancelRefundOrder(order_id),
    refund: (order) => changes.refundOrder(order, back_num),
    drop: ({ order_id }) => changes.revokeOrder(order_id),
    cancel: ({ order_id }) => changes.revokeOrder(order_id),
    invite: ({ order_id }) => navigateTo(promotionLink('pt', 'group', { oid: order_id })),
    qrcode: orderQrcode,
    prescription: ({ img_file_url = '' }) => (state.picture = { title: '处方', url: img_file_url }),
    express: ({ order_id, order_type }) =>
      navigateTo(buildLink(pages.parcels, { order_id, order_type })),
    afterSale: (order) =>
      serviceOrder ? serviceOrder(order) : navigateTo(buildLink(pages.afterSaleRecord, { id: order.order_refund_id })),
    returnAll: ({ order_id }) => navigateTo(buildLink(pages.afterSale, { id: order_id })),
    withdraw: ({ order_refund_id = '' }) => changes.withdraw(order_refund_id),
    buyAgain: againBuy,
    review: ({ order_id }) => navigateTo(buildLink(pages.review, { id: order_id })),
    confirm: (order) => changes.orderConfirm(order),
    pay: (order) => (paysAlone(order) ? payAgain.alone.checkPayTypeShow(order) : payAgain.handlePaymodal(order.order_id)),
  }

  return state
}

export type OrderActions = ReturnType<typeof useOrderActions>
