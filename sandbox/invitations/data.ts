import { off, type CouponOffer } from '../coupons/data'
import type { Tone } from '../pictures/colours'
import type { GlyphName } from '../pictures/glyphs'
import { inviteScene } from '../pictures/inviteScene'
import { illustration } from '../pictures/scenes'
import { wheelPrize } from '../pictures/wheelPrize'

const DAY = 86_400_000

export interface Activity {
  id: number
  title: string
  /** Begins and first ends so long after the world has begun, in ms. */
  from: number
  until: number
}

export const RUNNING = 1

export const activities: Activity[] = [
  { id: RUNNING, title: '邀友有礼', from: -5 * DAY, until: 9 * DAY },
  { id: 2, title: '春日邀友季', from: 20 * DAY, until: 34 * DAY },
  { id: 3, title: '金秋邀友季', from: -40 * DAY, until: -10 * DAY },
]

export interface Reward {
  image: string
  offer: CouponOffer
}

const reward = (offer: CouponOffer, glyph: GlyphName, tone: Tone): Reward => ({
  image: wheelPrize(`${offer.sub_price}元红包`, glyph, tone),
  offer,
})

/** What so many friends bring, in ascending order. */
export const rungs: (Reward & { id: number; friends: number })[] = [
  { id: 11, friends: 1, ...reward(off('邀友红包', 5, 29, 15), 'coupon', 'coral') },
  { id: 12, friends: 3, ...reward({ ...off('邀友滋补红包', 12, 79, 15), appoint_type: 1, cat_id_list: [3, 4] }, 'coin', 'amber') },
  { id: 13, friends: 5, ...reward(off('邀友大红包', 30, 159, 30), 'gift', 'rose') },
]

/** For a friend who registers through the link. */
export const gift = reward(off('好友见面礼', 18, 59, 15), 'gift', 'coral')

export const look = {
  bg_img: inviteScene('邀好友 领红包', '您和好友都有份'),
  bg_color: '#ff8f66',
  share_img: illustration('family', 'coral', { width: 400, height: 400 }),
  share_title: '送你一个18元红包，快来霁禾领取',
  share_sub_title: '新朋友注册即得，正品药品送到家',
}

export const rule = [
  '1. 活动期间，把链接分享给微信好友或朋友圈，好友通过链接注册霁禾健康，即邀请成功。',
  '2. 成功邀请1人、3人、5人，可分别领取一份红包；邀请得越多，红包越大。',
  '3. 好友注册成功，也会收到18元见面礼。',
  '4. 已注册过的好友不计入邀请人数。',
  '5. 领完全部红包后，可以再次参与活动，邀请人数重新计算。',
  '6. 红包以优惠券形式发放，请到【我的-优惠券】内查看。',
].join('\n')

/** Friends whom sample users have invited before: who, days ago, and whether he was new. */
export const formerFriends: Record<number, [friend: number, daysAgo: number, isNew: boolean][]> = {
  1001: [
    [2009, 1, true],
    [2004, 2, false],
    [2017, 3, true],
  ],
}

/** How many friends others have brought. */
export const formerInviters: [user: number, friends: number][] = [
  [2006, 36],
  [2013, 28],
  [2002, 21],
  [2019, 9],
  [2008, 6],
  [2021, 4],
  [2003, 1],
]

/** Received by others before anybody here has invited. */
export const formerNews: [user: number, amount: number][] = [
  [2006, 30],
  [2013, 12],
  [2002, 30],
  [2019, 5],
  [2008, 12],
  [2021, 5],
]
