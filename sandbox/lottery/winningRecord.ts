/*
 * Turns a winning into the record that the app receives. How far a prize is comes from its order
 * if it has one, and else from the winning itself; flags, times and parcel fields are then filled
 * from that one answer.
 */
import type { WinningRecord } from '../../contract/records/prize'
import { couponsOf } from '../coupons/wallet'
import { momentOf } from '../days'
import { yuan } from '../money'
import { orderBook } from '../orders/book'
import { carrierOf, parcelNo } from '../orders/parcels'
import type { World } from '../world'
import { payoutAccount } from './payouts'
import { deadline, isExpired, type Winning } from './winnings'

const momentIf = (time?: number) => (time ? momentOf(time) : '')

/** Some goods are an order, which then knows how far they are. */
function progress(world: World, { id, goods, claimedAt, sentAt }: Winning) {
  // Undefined for a prize without `goods`, and also while no order stands under the winning's id.
  const order = goods && orderBook(world).get(id)
  return order ? { claimedAt: order.placedAt, sentAt: order.shippedAt } : { claimedAt, sentAt }
}

/**
 * The coupon is looked up by `couponId` if there is one and else by name; a prize that finds none
 * sends an empty object.
 */
export function winningRecord(world: World, userId: number, winning: Winning): WinningRecord {
  const { id, type, activity, goods, coupon, couponId, amount = 0, wonAt } = winning
  // Expiry is judged with this `claimedAt` too, so that a prize with an order does not show as
  // timed out.
  const { claimedAt, sentAt } = progress(world, winning)
  return {
    id,
    activity_type: activity.type,
    activity_type_name: activity.name,
    prize_type: type,
    prize_image: winning.picture,
    prize_name: winning.name,
    prize_description: winning.description,
    is_exchange: claimedAt ? 1 : 0,
    is_timeout: isExpired({ ...winning, claimedAt }, world.now()) ? 1 : 0,
    timeout: momentOf(deadline(winning)),
    addtime: momentOf(wonAt),
    add_address_data_time: momentIf(claimedAt),
    send_time: momentIf(sentAt),
    express: sentAt ? carrierOf(winning) : '',
    express_no: sentAt ? parcelNo(id) : '',
    goods_id: goods?.id ?? 0,
    exchange_red_price: yuan(amount),
    user_red_info: payoutAccount(world, userId),
    user_coupon_info: couponsOf(world, userId).find((one) => (couponId ? one.user_coupon_id === couponId : one.name === coupon)) ?? {},
  }
}
