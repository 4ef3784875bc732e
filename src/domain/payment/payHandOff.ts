import { LOGIN_ENDED, type Reply } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import type { PayableOrder, PayChannels, PayDataReply, PhoneChargeCoupon } from '@contract/records/payment'
import { shallowReactive } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { askMasked } from '@/domain/server/askMasked'
import { getData, getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { publicPage } from '@/domain/tracking/statistics'
import type { TrackingEvent } from '@/domain/tracking/trackingEvent'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { loginStore } from '@/store/login'
import { tellEnding, type Ending } from './ending'
import { openPayment } from './openPayment'
import { channelField, checkKind, paysInMiniProgram, reportsShowEarly } from './payChannels'

const CHECK_DELAY = 1000

/** A payment from its start until the server has said whether it went through. */
export interface OpenPayment {
  /** The first order, which the paid check asks for. */
  order_id: Id
  /** All its orders, joined by commas. */
  id: string
  channels: PayChannels
  /** 1 = through an aggregated channel */
  is_baofu: 1 | 2
  /** How the server names this payment, where it does. */
  payNo?: string
  phoneChargeInfo?: PhoneChargeCoupon | null
}

type PaidReply = Reply<{ is_pay: number | string } | null>

export interface PayHandOffOptions {
  channels: () => PayChannels
  /** The shop's own orders unless told otherwise. */
  endpoints?: Pick<typeof apiTable.order, 'pay_data' | 'order_is_pay'>
  /** For what is no order, or wants further fields. */
  askPayData?: (order: PayableOrder, channels: PayChannels) => Promise<PayDataReply>
  askPaid?: (payment: OpenPayment) => Promise<PaidReply>
  /** Aggregated channels accept with a text of their own, which not every page takes for a yes. */
  acceptedCodes?: string[]
  /** Reported once for each payment. */
  event?: TrackingEvent
  /** Whether a payment counts as open before the server has answered with pay data. */
  opensAtOnce?: boolean
  /** Balance, gift card, reductions or cash on delivery leave nothing to do in a payment app. */
  nothingDue?: (reply: PayDataReply, order: PayableOrder) => boolean
  settled?: Ending<OpenPayment>
  paid: Ending<OpenPayment>
  unpaid: Ending<OpenPayment>
  /** After the server's reason has been shown. */
  refused?: (payment: OpenPayment) => void
}

type StartOutcome = 'busy' | 'lost' | 'refused' | 'settled' | 'opened'

/** The one way in which this app pays: ask how, leave for the payment app, on the return ask the server. */
export function payHandOff(options: PayHandOffOptions) {
  const {
    acceptedCodes = ['0', '00000'],
    endpoints: { pay_data, order_is_pay } = apiTable.order,
    askPayData = (order: PayableOrder, channels: PayChannels) =>
      getData(pay_data, 'GET', payDataFields(order, channels)),
    askPaid = ({ order_id, channels }: OpenPayment) =>
      getData_silent(order_is_pay, 'GET', { order_id, type: checkKind(channels) }),
  } = options
  let starting = false
  let checking = false
  let closed = false
  let inFront = true
  let earlyShows = 0
  let payer = 0
  let timer: ReturnType<typeof setTimeout> | undefined
  let waitingStep: (() => void) | undefined

  const state = shallowReactive({
    orderPayInfo: undefined as OpenPayment | undefined,
    /** From leaving for the payment until the page has gone on from its end; it must not load anew meanwhile. */
    paying: false,
    /** The order has earned a turn of the prize wheel `activity_id`. */
    isGetNum: false,
    activity_id: '' as Id,
  })

  /** Where the submit itself answered with the pay data, it is handed over as `given`. */
  async function start(order: PayableOrder, given?: PayDataReply): Promise<StartOutcome> {
    if (starting) return 'busy'
    starting = true
    payer = loginStore.userId
    const ids = order.order_id_list ?? [order.order_id ?? '']
    const channels = { ...options.channels() }
    const payment: OpenPayment = { order_id: ids[0] ?? '', id: ids.join(','), channels, is_baofu: paysInMiniProgram(order.pay_type, channels) ? 1 : 2 }
    if (options.opensAtOnce) state.orderPayInfo = payment
    if (options.event) publicPage({ ...options.event, order_id: payment.order_id })
    const reply = given ?? (await askMasked(() => askPayData(order, channels)))
    starting = false
    if (!reply || closed) return 'lost'
    state.orderPayInfo = payment
    if (!acceptedCodes.includes(String(reply.code))) {
      void showToast({ title: reply.msg ?? '' })
      // Who has to log in first comes back to this payment.
      if (reply.code !== LOGIN_ENDED) whenInFront(() => options.refused?.(payment))
      return 'refused'
    }
    payment.phoneChargeInfo = reply.activity_coupon
    payment.payNo = (reply.data || {}).payNo
    state.paying = true
    if (options.settled && options.nothingDue?.(reply, order)) {
      state.orderPayInfo = undefined
      await end(options.settled, payment)
      return 'settled'
    }
    void leave(order, channels, reply)
    return 'opened'
  }

  async function leave({ pay_type }: PayableOrder, channels: PayChannels, reply: PayDataReply) {
    earlyShows = reportsShowEarly(pay_type, channels) ? 1 : 0
    await openPayment(pay_type, channels, reply).catch((failure) => console.info('The payment app failed', failure))
    earlyShows = 0
    scheduleCheck()
  }

  function scheduleCheck() {
    clearTimeout(timer)
    if (state.orderPayInfo && inFront) timer = setTimeout(getOrderPayStatus, CHECK_DELAY)
  }

  async function getOrderPayStatus() {
    const payment = state.orderPayInfo
    // A tap while the payment app opens would call off what nobody has been able to pay yet.
    if (!payment || !inFront || starting || checking) return
    // Its payer may have to log in again first.
    if (loginStore.userId !== payer) return
    checking = true
    const reply = await answerToTap(askPaid(payment))
    checking = false
    // Without an answer the payment stays open, and the next show asks again.
    if (!reply || reply.code === LOGIN_ENDED || closed) return
    if (state.orderPayInfo === payment) state.orderPayInfo = undefined
    const { paid, unpaid } = options
    if (reply.code !== 0) await end({ ...unpaid, text: JSON.stringify(reply), modal: '提示' }, payment)
    else await end(Number(reply.data?.is_pay) === 1 ? paid : unpaid, payment)
  }

  async function end(ending: Ending<OpenPayment>, payment: OpenPayment) {
    ending.first?.(payment)
    if (ending.wheel && (await waitVisibly(lotteryCheckOrder(payment.order_id)))) return
    if (closed) return
    await tellEnding(ending)
    whenInFront(async () => {
      await waitVisibly(Promise.resolve(ending.next?.(payment)))
      state.paying = false
    })
  }

  /** True when the order has earned a turn of the prize wheel, which is then offered. */
  async function lotteryCheckOrder(order_id: Id) {
    const reply = await unlessLost(getData_silent(apiTable.lottery.check_order, 'POST', { order_id }))
    if (reply?.code !== 0) return false
    state.activity_id = reply.activity_id
    state.isGetNum = true
    return true
  }

  /** A page that is covered meanwhile goes on when it is seen again. */
  function whenInFront(step: () => void) {
    if (closed) return
    if (inFront) step()
    else waitingStep = step
  }

  return Object.assign(state, {
    start,
    getOrderPayStatus,
    lotteryCheckOrder,
    onShow() {
      inFront = true
      const step = waitingStep
      waitingStep = undefined
      step?.()
      if (earlyShows > 0) earlyShows--
      else scheduleCheck()
    },
    onHide() {
      inFront = false
      clearTimeout(timer)
    },
    close() {
      closed = true
      clearTimeout(timer)
    },
  })
}

/** One order travels as its id, several as JSON text. */
const orderFields = ({ order_id, order_id_list }: PayableOrder) =>
  order_id_list ? { order_id_list: JSON.stringify(order_id_list) } : { order_id }

export const payDataFields = (order: PayableOrder, channels: PayChannels) => ({
  pay_type: order.pay_type,
  ...channelField(order.pay_type, channels),
  ...orderFields(order),
})
