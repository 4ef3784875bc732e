/*
 * Lets users exchange points for coupons, some of which also cost money. `objection` decides
 * whether an exchange may go ahead and `handOver` carries it out. For a free coupon both run in
 * the same call; for a priced one they are passed to a direct order, which uses them later. The
 * list `exchanged` is shared by all users of a world and is the basis for the stock, the limit per
 * user and the history.
 */
import type { PointsCoupon } from '../../contract/records/points'
import { api } from '../api'
import { payAgainTypes } from '../checkout/payTypes'
import { own, wallet } from '../coupons/wallet'
import { momentOf } from '../days'
import { points } from '../funds/accounts'
import { yuan } from '../money'
import { placeOnce } from '../orders/placeOnce'
import { payChannels } from '../payments/channels'
import { isDirectOrderPaid, openDirectOrder } from '../payments/directOrders'
import { checkPayNo, payData } from '../payments/payData'
import { guarded, refuse, whole, type UserCall } from '../serve'
import { slice, type World } from '../world'
import { exchangedCoupons, type ExchangedCoupon } from './data'

interface Exchanged {
  userId: number
  coupon: ExchangedCoupon
  /**
   * The `user_coupon_id` of the coupon in the user's wallet, which links this entry to it.
   */
  ownId: number
  at: number
}

/** The newest first. */
const exchanged = slice((): Exchanged[] => [])

const findCoupon = (id: number) => exchangedCoupons.find((coupon) => coupon.id === id) ?? refuse('优惠券已下架')

/**
 * Stock is not stored but counted from the exchanges of all users: a total of 100 with 3 exchanges
 * leaves 97. Coupons are compared by identity, so entries must hold the very objects from
 * `exchangedCoupons`.
 */
const left = (world: World, coupon: ExchangedCoupon) =>
  coupon.total - exchanged(world).filter((one) => one.coupon === coupon).length

/** As the app is told it. */
const moneyFor = ({ price }: ExchangedCoupon) => (price ? yuan(price * 100) : 0)

/**
 * `total_num` is what is left now, not the total at the start. Validity is given in days, so both
 * dates stay empty.
 */
const record = (world: World, coupon: ExchangedCoupon): PointsCoupon => ({
  id: coupon.id,
  name: coupon.name,
  coupon_type_all: coupon.coupon_type_all,
  discount_type: coupon.discount_type,
  discount: coupon.discount,
  sub_price: coupon.sub_price,
  min_price: coupon.min_price,
  expire_type: 1,
  expire_day: coupon.days,
  begin_time: '',
  end_time: '',
  integral: coupon.integral,
  price: moneyFor(coupon),
  total_num: left(world, coupon),
  user_num: coupon.most,
})

/** What speaks against an exchange, if anything. */
function objection(world: World, userId: number, coupon: ExchangedCoupon) {
  const mine = exchanged(world).filter((one) => one.coupon === coupon && one.userId === userId)
  // The first objection found is the one told: stock, then the user's limit, then points. An empty
  // string means there is none.
  if (left(world, coupon) <= 0) return '优惠券已兑完'
  if (mine.length >= coupon.most) return `每人限领${coupon.most}张，您已领完`
  // With a price of 500 points and a balance of 320, 180 are missing. A balance that matches
  // exactly is enough.
  const missing = coupon.integral - points.balance(world, userId)
  return missing > 0 ? `积分不足，还差${missing}积分` : ''
}

/**
 * Checks nothing itself, so a caller must have asked `objection` before. It takes the points, puts
 * the coupon into the wallet and notes the exchange, which lowers the stock.
 */
function handOver(world: World, userId: number, coupon: ExchangedCoupon) {
  // Fields that concern the exchange alone are taken out here, and `own` receives the rest as the
  // offer.
  const { id: _id, integral, price: _price, total: _total, most: _most, scope: _scope, ...offer } = coupon
  points.book(world, userId, -integral, '积分兑换优惠券')
  const mine = own(world, offer)
  wallet(world, userId).coupons.unshift(mine)
  // Added at the front, which keeps the list newest first for the history.
  exchanged(world).unshift({ userId, coupon, ownId: mine.user_coupon_id, at: world.now() })
  return mine.user_coupon_id
}

function exchange({ world, user, query }: UserCall) {
  const coupon = findCoupon(query.number('id'))
  const problem = objection(world, user.id, coupon)
  if (problem) refuse(problem)
  // Without a price the coupon is handed over at once, and the answer carries its new id. A way to
  // pay is asked for only after this point.
  if (!coupon.price) {
    return whole({ code: 0, msg: '兑换成功', data: null, user_coupon_id: handOver(world, user.id, coupon) })
  }
  if (!query.text('pay_type')) refuse('请选择支付方式')
  // Opening the order takes no points and lowers no stock; that happens in `deliver`. The amount
  // is in hundredths and is rounded, since 19.9 * 100 gives 1989.9999999999998 in floating point.
  const order = openDirectOrder(world, user.id, {
    wish: `points coupon ${coupon.id}`,
    subject: coupon.name,
    amount: Math.round(coupon.price * 100),
    // A function, so stock, limit and points are judged afresh whenever it is called. They may
    // have changed since the order was opened.
    isOpen: () => !objection(world, user.id, coupon),
    deliver: () => void handOver(world, user.id, coupon),
  })
  const { data, res } = payData(order.tradeNo, query)
  return whole({ code: 0, msg: '', data: { ...data, payNo: String(order.id) }, res, order_id: order.id })
}

/**
 * `exchange` is wrapped in a function, so it runs only if `placeOnce` calls it. The history at the
 * end picks the user's own entries from the shared list.
 */
export const couponExchange = [
  guarded(api.integralmall.coupon_info, ({ world, query }) => {
    const coupon = findCoupon(query.number('coupon_id'))
    return {
      ...payChannels(world),
      coupon: record(world, coupon),
      info: coupon.scope.map((name) => ({ name })),
      pay_type_list: payAgainTypes,
    }
  }),
  guarded(api.integralmall.exchange_coupon, (call) => placeOnce(call, () => exchange(call))),
  guarded(api.integralmall.coupon_order_is_pay, ({ world, user, query }) => {
    // The payment number is checked against the id before the state of the order is looked up.
    checkPayNo(query, query.text('id'))
    return { is_pay: isDirectOrderPaid(world, user.id, query.number('id')) ? 1 : 0 }
  }),
  guarded(api.integralmall.exchange, ({ world, user }) => ({
    list: exchanged(world)
      .filter(({ userId }) => userId === user.id)
      .map(({ coupon, ownId, at }) => ({
        user_coupon_id: ownId,
        name: coupon.name,
        sub_price: Number(coupon.min_price),
        integral: coupon.integral,
        price: moneyFor(coupon),
        addtime: momentOf(at),
      })),
  })),
]
