/*
 * Lets buyers pay orders that already exist, from their own funds, through a payment app, or both.
 * A shop order is previewed, then submitted with the chosen funds, and what is left in `due` goes
 * on a bill that the app collects; a promotion order is paid whole by one method. Each login's
 * last shown amount is kept, so that own funds are not taken for a price raised since. Every way
 * to a paid order ends in `markPaid`, and `checkPayable` guards the requests that lead there.
 */
import type { PayableOrder, PayAgainPreview, PayChoice, PayData } from '../../contract/records/payment'
import { PaymentCode } from '../../contract/records/payment'
import { api } from '../api'
import { paysOnline } from '../checkout/checks'
import { payAgainTypes, payAloneTypes, payOnlineTypes } from '../checkout/payTypes'
import { purseOf, type Purse } from '../funds/accounts'
import { checkFunds, showFunds, shownFunds } from '../funds/shownFunds'
import { yuan } from '../money'
import { openBill } from '../payments/bills'
import { payChannels } from '../payments/channels'
import { payData } from '../payments/payData'
import { sumOf } from '../pricing/shares'
import { guarded, refuse, whole, type UserCall } from '../serve'
import { rewardRecord } from '../topUps/coupons'
import { loginSlice } from '../world'
import { ownOrder } from './book'
import { deduct, markPaid } from './life'
import {
  awaitsPayment,
  canBePaid,
  isPaid,
  isPromotion,
  subjectOf,
  type Order,
  type OrderKind,
  type PromotionOffers,
} from './order'
import { payWay } from './payWay'

/**
 * A list of ids wins; without one, the single `order_id` is used. Ids may arrive as text, hence
 * `Number`.
 */
function askedOrders({ world, user, query }: UserCall): Order[] {
  const ids = query.json<(number | string)[]>('order_id_list', []).map(Number)
  return (ids.length ? ids : [query.number('order_id')]).map((id) => ownOrder(world, user.id, id))
}

function checkPayable(order: Order, now: number) {
  // What is left after this line is paid, called off, still waiting for its prescription, or to be
  // paid at the door.
  if (canBePaid(order, now)) return
  if (isPaid(order)) refuse('订单已支付，请勿重复付款')
  refuse(awaitsPayment(order) ? '医生正在开具处方，请稍后支付' : '订单已取消')
}

const earnedCoupon = ({ topUpCoupon }: Order) => topUpCoupon && rewardRecord(topUpCoupon)

/**
 * Base for taking further money: only the new amounts are set on top, so that what the order took
 * when it was placed is not charged a second time.
 */
const noDeductions = { points: 0, instantReduction: 0, giftCard: 0, balance: 0, card: 0 }

const isCovered = ({ due, paysAtDoor }: Order) => !due || paysAtDoor

/** The most that the buyer's own funds may pay of an order. */
function fundsFor(purse: Purse, { due, giftable, prescription, topUp }: Order) {
  // Orders with a prescription and top-ups accept no own funds here. Otherwise, with 5000 due,
  // 3000 giftable and 2000 on the gift cards, `byCard` is 3000, `byBalance` 5000, and `besideCard`
  // 3000, the part left once the cards have given their 2000.
  const mayPay = !prescription && !topUp
  const byCard = mayPay ? Math.min(due, giftable) : 0
  const byBalance = mayPay ? due : 0
  return { byCard, byBalance, besideCard: byBalance - Math.min(purse.giftCard, byCard) }
}

/** What the buyer still owes, to be collected by a payment app. */
export function billFor({ world, query }: UserCall, open: Order[]) {
  const amount = sumOf(open.map(({ due }) => due))
  // The bill covers all given orders together. `amount` is the sum at opening, whereas `due` is a
  // function that adds up again whenever it is asked.
  const tradeNo = openBill(world, {
    subject: `霁禾健康-${subjectOf(open)}`,
    amount,
    // One order that can no longer be paid makes the whole bill undefined, as its sum would be
    // wrong.
    due: () => (open.every((order) => canBePaid(order, world.now())) ? sumOf(open.map(({ due }) => due)) : undefined),
    // Marks every order as paid. The app is read from the request that opened the bill, since the
    // closure keeps its `query`.
    collect() {
      for (const order of open) {
        order.paidByAlipay = query.text('pay_type') === 'ALIPAY'
        markPaid(world, order)
      }
    },
  })
  return payData(tradeNo, query)
}

/** Nothing is left for a payment app. */
const covered = '' as PayData

/** What each login was told last that its orders cost, in fen. */
const shown = loginSlice(() => new Map<number, number>())

const showDue = ({ world, token }: UserCall, { id, due }: Order) => void shown(world, token).set(id, due)

/** Own funds pay without showing the amount once more, which the merchant may have raised meanwhile. */
function checkShown({ world, token }: UserCall, { id, due }: Order) {
  // Only a rise is refused: shown 5000 and now 5500 stops, 4500 passes. If this login was never
  // shown an amount, there is nothing to compare and the payment goes on.
  if (due > (shown(world, token).get(id) ?? due)) refuse('订单金额已变更，请重新确认')
}

/** The balance pays all that is left, or nothing. */
function payFromBalance(call: UserCall, order: Order) {
  const { world, user } = call
  const { due, userId } = order
  checkShown(call, order)
  // Both refusals come before the first booking, so a failed attempt leaves purse and order as
  // they were.
  if (purseOf(world, user.id).money < due) refuse('账户余额不足，请选择其他支付方式')
  deduct(world, { userId, ...noDeductions, balance: due })
  // The sum moves from `due` to `balance`, added to what was paid from there before, so that
  // `callOff` later gives back the whole.
  Object.assign(order, { balance: order.balance + due, due: 0 })
  markPaid(world, order)
}

const paidCheck = (endpoint: typeof api.order.order_is_pay, kind: OrderKind) =>
  guarded(endpoint, ({ world, user, query }) => {
    const order = ownOrder(world, user.id, query.number('order_id'), kind)
    // An order to be paid at the door counts as settled, as there is no payment to wait for.
    return { is_pay: isPaid(order) || order.paysAtDoor ? 1 : 0 }
  })

/** For orders of promotions, which one method pays alone once they exist. */
export const promotionPaying = (
  endpoints: Pick<typeof api.miaosha, 'pay_data' | 'order_is_pay'>,
  kind: keyof PromotionOffers,
) => [
  guarded(endpoints.pay_data, (call) => {
    const order = ownOrder(call.world, call.user.id, call.query.number('order_id'), kind)
    // A repeated request for an order already paid from own funds gets the same success again. One
    // paid through an app still has its `due`, so it goes on to `checkPayable` and is refused.
    if (isPaid(order) && isCovered(order)) return whole({ code: 0, msg: '', data: covered })
    checkPayable(order, call.now)
    // Any method other than the balance opens a bill.
    if (call.query.text('pay_type') !== 'BALANCE_PAY') return whole({ code: 0, msg: '', ...billFor(call, [order]) })
    payFromBalance(call, order)
    return whole({ code: 0, msg: '', data: covered })
  }),
  paidCheck(endpoints.order_is_pay, kind),
]

/** What the order itself tells its buyer of that. */
export function payChoice(call: UserCall, order: Order): Partial<PayChoice> {
  const { world } = call
  if (!awaitsPayment(order)) return {}
  // Top-ups are tested first, as they take online methods only and show no balance. Other shop
  // orders get nothing here, because their choices come from the preview.
  if (order.topUp) return { ...payChannels(world), pay_type_list: payOnlineTypes }
  if (!isPromotion(order)) return {}
  const { money } = purseOf(world, order.userId)
  // Records the amount as shown, which `payFromBalance` compares with later.
  showDue(call, order)
  return { ...payChannels(world), pay_type_list: payAloneTypes, user_info: { money: yuan(money) } }
}

export const paying = [
  guarded(api.order.pay_data, (call) => {
    const orders = askedOrders(call)
    const open = orders.filter((order) => !isCovered(order))
    // Looks at all orders asked for, covered ones included, and takes the first reward coupon
    // found, or null.
    const activity_coupon = orders.map(earnedCoupon).find(Boolean) ?? null
    if (!open.length) return whole({ code: 0, msg: '', data: covered, activity_coupon })
    // All are checked before the bill opens, so one that cannot be paid holds back the rest.
    for (const order of open) checkPayable(order, call.now)
    return whole({ code: 0, msg: '', ...billFor(call, open), activity_coupon })
  }),
  paidCheck(api.order.order_is_pay, 'shop'),
  guarded(api.order.list_submit_preview, (call): PayAgainPreview => {
    const order = ownOrder(call.world, call.user.id, call.body.number('order_id'))
    checkPayable(order, call.now)
    const purse = showFunds(call)
    const { byCard, byBalance, besideCard } = fundsFor(purse, order)
    // Notes the same `due` that the answer tells, for `checkShown` at submission.
    showDue(call, order)
    return {
      ...payChannels(call.world),
      pay_type_list: order.topUp ? payOnlineTypes : payAgainTypes,
      user_info: { money: yuan(purse.money), gift_card_amount: yuan(purse.giftCard) },
      pay_price: yuan(order.due),
      gift_card_pay_price: yuan(byCard),
      balance_pay_price: yuan(byBalance),
      gift_card_after_balance_pay_price: yuan(besideCard),
      is_can_balance_pay: byBalance ? 1 : 0,
      is_can_gift_card_pay: byCard ? 1 : 0,
    }
  }),
  guarded(api.order.list_submit, (call): PayableOrder => {
    const { world, user, body } = call
    const order = ownOrder(world, user.id, body.number('order_id'))
    checkPayable(order, call.now)
    checkShown(call, order)
    const codes = body.json<(number | string)[]>('payment', []).map(Number)
    const purse = shownFunds(call)
    const { byCard, byBalance } = fundsFor(purse, order)
    // The gift card goes first and the balance fills up behind it: with 5000 due, 3000 giftable,
    // 2000 on cards and 1000 in the balance, they give 2000 and 1000, and 2000 are left.
    const giftCard = codes.includes(PaymentCode.GiftCard) ? Math.min(purse.giftCard, byCard) : 0
    const balance = codes.includes(PaymentCode.Balance) ? Math.min(purse.money, byBalance - giftCard) : 0
    checkFunds(call, { giftCard, balance })
    const left = order.due - giftCard - balance
    // Stands before `deduct`, so that nothing is taken when the chosen funds fall short and no
    // online method was picked.
    if (left && !paysOnline(codes)) refuse('仅部分商品可使用账户余额支付或礼品卡支付，请再选择一种支付方式搭配支付')
    deduct(world, { userId: user.id, ...noDeductions, giftCard, balance })
    order.giftCard += giftCard
    order.balance += balance
    // Lowers what gift cards may still pay, so a second submission cannot go beyond the order's
    // limit.
    order.giftable -= giftCard
    order.due = left
    // With something left, the order stays unpaid although own funds are already taken; the rest
    // has to be collected through a bill.
    if (!left) markPaid(world, order)
    return { pay_type: payWay(codes, left > 0), order_id: order.id }
  }),
]
