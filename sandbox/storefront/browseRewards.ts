import type { BrowseReward } from '../../contract/records/decoratedPage'
import { api } from '../api'
import { off, type CouponOffer } from '../coupons/data'
import { own, wallet } from '../coupons/wallet'
import { points } from '../funds/accounts'
import { guarded, refuse, type Call } from '../serve'
import { userSlice } from '../world'

interface Offer {
  /** In seconds. */
  time: number
  /** Either is granted. */
  points?: number
  coupon?: CouponOffer
}

const visitorsCoupon: CouponOffer = { ...off('爸妈健康券', 20, 199, 7), appoint_type: 1, cat_id_list: [5] }

/** What topics give to those who stay, by the topic's number, which is also the activity's. */
const offers: Record<number, Offer> = {
  2: { time: 20, points: 50 },
  4: { time: 15, coupon: visitorsCoupon },
}

const granted = userSlice(() => new Set<number>())

/** Nothing for those who have had it. */
export function browseReward({ world, user }: Call, page_id: number): BrowseReward | '[]' {
  const offer = offers[page_id]
  if (!offer || (user && granted(world, user.id).has(page_id))) return '[]'
  const { days: _days, ...coupon } = offer.coupon ?? {}
  return {
    id: page_id,
    page_view_duration: offer.time,
    type: offer.coupon ? 'coupon' : 'integral',
    integral: offer.points ?? 0,
    discount_type: offer.coupon?.discount_type ?? 0,
    discount: offer.coupon?.discount ?? '',
    sub_price: offer.coupon?.sub_price ?? 0,
    coupon: { ...coupon, id: page_id },
  }
}

/** Whoever asks again, since the answer got lost, is told the same and gets nothing more. */
export const receiveReward = guarded(api.default.receive, ({ world, user, query }) => {
  const id = query.number('activity_id')
  const offer = offers[id] ?? refuse('活动已结束')
  const mine = granted(world, user.id)
  if (mine.has(id)) return null
  mine.add(id)
  if (offer.coupon) wallet(world, user.id).coupons.unshift(own(world, offer.coupon))
  points.book(world, user.id, offer.points ?? 0, '浏览专题送积分')
  return null
})
