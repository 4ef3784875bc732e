/*
 * Lets users see the offers, take each of them once, and earn a coupon a day for sharing. A taken
 * offer becomes a coupon at the front of the user's wallet, while the slice here remembers which
 * coupon came from which offer. The lists join both: they read the slice to mark what is taken,
 * and the wallet to see whether it can still be spent.
 */
import type { OfferedCoupon, ShareReward } from '../../contract/records/offeredCoupon'
import { api } from '../api'
import { goodsIn } from '../catalogue/addedGoods'
import { dayOf } from '../days'
import { guarded, refuse, serve, type Call } from '../serve'
import { userSlice } from '../world'
import { threshold } from './data'
import { BY_DATE, offers, offersOf, type Offer } from './offers'
import { covers } from './scope'
import { openCoupons } from './spending'
import { own, wallet } from './wallet'

/** The user's own coupon for each offer that he has taken, and when he was last thanked for sharing. */
const taken = userSlice(() => ({ coupons: new Map<number, number>(), thankedOn: '' }))

const DAY = 86_400_000

/** Samples never run out: their dates move on with the world's clock. */
function datesOf({ expire_type, expire_day }: Pick<Offer, 'expire_type' | 'expire_day'>, now: number) {
  // With 15 days from 2026-03-08 this gives 2026.03.08 and 2026.03.23. Offers that are not bound
  // to dates send both as empty text.
  const [begintime, endtime] = [now, now + expire_day * DAY].map((time) => dayOf(time).replaceAll('-', '.'))
  return expire_type === BY_DATE ? { begintime, endtime } : { begintime: '', endtime: '' }
}

/**
 * Works without a user too, and then nothing is marked as taken. The shop's name is split off
 * here, so a list that shows it has to add it again.
 */
export function offered({ world, user }: Pick<Call, 'world' | 'user'>, { mch_name: _name, ...offer }: Offer): OfferedCoupon {
  const mine = user && taken(world, user.id).coupons.get(offer.id)
  return { ...offer, ...datesOf(offer, world.now()), is_receive: mine ? 1 : 0, ...(mine && { user_coupon_id: mine }) }
}

/** What somebody can still take or use. */
export const openOffers = ({ world, user }: Pick<Call, 'world' | 'user'>) =>
  offers.filter(({ id }) => {
    const mine = user && taken(world, user.id).coupons.get(id)
    // A taken offer stays in the list while its coupon can be spent, and leaves it once that is
    // used, expired or withdrawn.
    return !mine || openCoupons(world, user!.id).some(({ user_coupon_id }) => user_coupon_id === mine)
  })

/**
 * Goods that are not found give an empty list, not a refusal.
 */
function offersFor(call: Pick<Call, 'world' | 'user'>, goodsId: number) {
  const goods = goodsIn(call.world, goodsId)
  return goods ? offersOf(goods.shop).filter((offer) => covers(offer, goods)).map((offer) => offered(call, offer)) : []
}

const thanks = { sub_price: 5, min_price: '59', expire_day: 3 }

export const taking = [
  serve(api.default.coupon_list, (call) => ({ list: openOffers(call).map((offer) => ({ ...offered(call, offer), mch_name: offer.mch_name })) })),
  serve(api.default.goods_coupon_list, (call) => ({ list: offersFor(call, call.query.number('goods_id')) })),
  guarded(api.coupon.receive, (call) => {
    const { world, user, query } = call
    // Both must match, so an offer asked for under the wrong shop is refused like an unknown one.
    const offer = offers.find(({ id, mch_id }) => id === query.number('id') && mch_id === query.number('mch_id'))
    if (!offer) refuse('优惠券已被领完')
    const { coupons } = taken(world, user.id)
    // Checked before a coupon is made. The entry outlives the coupon, so an offer cannot be taken
    // again after it was spent.
    if (coupons.has(offer.id)) refuse('您已经领取过该优惠券')
    // The id is the offer's, not the coupon's, and must not travel along: the coupon gets a fresh
    // one. The days are renamed to what the wallet expects.
    const { id, type_name: _type, expire_type: _expire, expire_day: days, ...rest } = offer
    // The minimum becomes text in either case: 79 turns into 79 as a string, and 0.00 stays 0.00.
    const coupon = own(world, { ...rest, min_price: threshold(Number(rest.min_price)), days })
    wallet(world, user.id).coupons.unshift(coupon)
    coupons.set(id, coupon.user_coupon_id)
    // The list is built after the offer was noted as taken, so it already shows it as received.
    return query.has('goods_id') ? { coupon_list: offersFor(call, query.number('goods_id')) } : {}
  }),
  guarded(api.coupon.share_send, ({ world, user, now }): { list: ShareReward[] } => {
    const mine = taken(world, user.id)
    // The day changes at midnight in the shop's time zone. Sharing again on the same day gives an
    // empty list and no coupon.
    if (mine.thankedOn === dayOf(now)) return { list: [] }
    mine.thankedOn = dayOf(now)
    const { sub_price, min_price, expire_day: days } = thanks
    const value = { discount_type: 2, discount: '', sub_price, min_price }
    const scope = { coupon_type_all: 1, mch_id: 0, mch_name: '霁禾自营', appoint_type: null }
    wallet(world, user.id).coupons.unshift(own(world, { ...value, ...scope, name: '分享有礼券', days }))
    return { list: [{ ...value, desc: `${days}天内全场通用` }] }
  }),
]
