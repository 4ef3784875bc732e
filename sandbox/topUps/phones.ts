/*
 * Serves the phone top-up routes: the lists of amounts, the coupons, a preview, the purchase and
 * the log. Preview and purchase share the checks in `wantedAmount` and the coupon lookup, but
 * differ when a coupon does not fit. A purchase becomes an order carrying a `topUp`, and the log
 * later reads its records back from those orders.
 */
import type { RechargeItem, TopUpRecord } from '../../contract/records/topUps'
import { topUpPrice } from '../../contract/wire/topUpPrice'
import { api } from '../api'
import { payOnlineTypes } from '../checkout/payTypes'
import { markCoupon } from '../coupons/spending'
import type { OwnedCoupon } from '../coupons/wallet'
import type { Fields } from '../fields'
import { yuan } from '../money'
import { ordersOf } from '../orders/book'
import type { Order } from '../orders/order'
import { orderFacts } from '../orders/orderFlags'
import { placeOnce } from '../orders/placeOnce'
import { pageOf } from '../paging'
import { payChannels } from '../payments/channels'
import { phoneAmount } from '../pictures/topUps'
import { guarded, refuse, whole, type UserCall } from '../serve'
import { isMobile } from '../sms/codes'
import { couponFor, fits, topUpCoupons, welcomeCoupon } from './coupons'
import { phoneAmounts, tipsFor, type PhoneAmount } from './data'
import { placeTopUp } from './placing'
import { topUpState } from './topUp'

const PAGE = 10

const findAmount = (fields: Fields) =>
  phoneAmounts.find(({ id }) => id === fields.number('recharge_id')) ?? refuse('该面额已下架，请重新选择')

/**
 * Searches only the user's own open top-up coupons, so a spent or foreign id gives undefined, just
 * like no id.
 */
const namedCoupon = ({ world, user }: UserCall, fields: Fields) =>
  topUpCoupons(world, user.id).find((one) => one.user_coupon_id === fields.number('user_coupon_id'))

/**
 * `isFast` and `isSoldOut` are taken out so that they do not reach the app, which gets sell_out
 * instead. A sold-out amount never accepts the coupon, even if it would fit.
 */
const itemRecord = (amount: PhoneAmount, coupon: OwnedCoupon | undefined): RechargeItem => {
  const { isFast, isSoldOut, ...item } = amount
  return {
    ...item,
    content: tipsFor(isFast),
    is_use_coupon: coupon && !isSoldOut && fits(coupon, amount) ? 1 : 0,
    sell_out: isSoldOut ? 1 : 0,
  }
}

function rechargeList(call: UserCall) {
  const coupon = namedCoupon(call, call.query)
  // Both lists are always built, in the order that the keys 1 and 2 below expect.
  const [fast, slow] = [true, false].map((isFast) =>
    phoneAmounts.filter((amount) => amount.isFast === isFast).map((amount) => itemRecord(amount, coupon)),
  )
  return whole({ code: 0, data: { 1: fast, 2: slow }, phone: call.user.mobile })
}

function wantedAmount(fields: Fields) {
  const amount = findAmount(fields)
  // These checks rely on `refuse` not returning; otherwise a sold-out amount would go through.
  if (amount.isSoldOut) refuse('该面额已售罄，请选择其他面额')
  if (!isMobile(fields.text('recharge_phone'))) refuse('请输入正确的手机号码')
  return amount
}

const pictureOf = ({ price, isFast }: PhoneAmount) => phoneAmount(Number(price), isFast ? 'teal' : 'sea')

/** A coupon that does not help here takes nothing off. */
function preview(call: UserCall) {
  const amount = wantedAmount(call.query)
  const coupon = namedCoupon(call, call.query)
  const { price, discount, discount_price } = amount
  // An unfit coupon counts as 0 here, while `submit` refuses it.
  const sub_price = coupon && fits(coupon, amount) ? coupon.sub_price : 0
  const data = { image: pictureOf(amount), price, discount, discount_price, sub_price }
  return whole({ code: 0, data, pay_type_list: payOnlineTypes, ...payChannels(call.world) })
}

/** Sold for the phone `account`. */
export const phoneTopUp = (amount: PhoneAmount, account: string) => ({
  name: `【话费充值】充值金额${amount.price}元`,
  picture: pictureOf(amount),
  attrs: [{ attr_group_id: 1, attr_id: amount.id, attr_name: amount.isFast ? '快充' : '慢充' }],
  face: Number(amount.price) * 100,
  account,
  rechargeId: amount.id,
})

function submit(call: UserCall) {
  const { world, user, body } = call
  const amount = wantedAmount(body)
  const coupon = namedCoupon(call, body)
  // A coupon that was named but cannot be used stops the purchase, so the buyer is not charged
  // more than expected. Past this line a named coupon is known to fit; an id of 0 or none means
  // buying without one.
  if (body.number('user_coupon_id') && !(coupon && fits(coupon, amount))) refuse('优惠券不可用，请重新选择')
  const { total, couponCut } = topUpPrice(amount, coupon?.sub_price)
  const placed = placeTopUp(call, {
    due: total,
    coupon: coupon && { id: coupon.user_coupon_id, cut: couponCut },
    topUp: phoneTopUp(amount, body.text('recharge_phone')),
  })
  // Comes after the order is placed: if placing throws, the coupon stays unspent.
  if (coupon) markCoupon(world, user.id, coupon.user_coupon_id, true)
  return placed
}

function topUpRecord(order: Order, now: number): TopUpRecord {
  const { addtime, pay_price } = orderFacts(order, now)
  // The `!` holds because the log passes only orders with a `topUp`. The face is in hundredths of
  // a yuan: an amount of 50 was stored as 5000, and `yuan` turns it back. It is the value
  // credited, while pay_price is what the order cost.
  const { face, account } = order.topUp!
  return { id: order.id, total_price: yuan(face), recharge_phone: account, addtime, recharge_status: topUpState(order), pay_price }
}

export const phones = [
  guarded(api.telPay.rechargeList, rechargeList),
  guarded(api.telPay.rechargeCoupon, ({ world, user, query }) => ({
    list: topUpCoupons(world, user.id).map(couponFor(findAmount(query))),
  })),
  guarded(api.telPay.popCoupon, welcomeCoupon),
  guarded(api.telPay.rechargePreview, preview),
  guarded(api.telPay.rechargeSubmit, (call) => placeOnce(call, () => submit(call))),
  guarded(api.telPay.rechargeLog, ({ world, user, query, now }) => {
    // Filtered before paging, so page_count covers phone top-ups alone; `phoneTopUp` is what sets
    // `rechargeId`.
    const own = ordersOf(world, user.id).filter(({ topUp }) => topUp?.rechargeId)
    const { list, page_count } = pageOf(own, query, PAGE)
    return { list: list.map((order) => topUpRecord(order, now)), page_count }
  }),
]
