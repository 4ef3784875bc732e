/*
 * Holds the fixed content of the lucky wheels: the wheels themselves, the prizes, the tasks that
 * earn turns, and the texts and winners shown around them. Other modules read these constants both
 * to decide what a player gets and to tell the app about it, so that one change reaches both.
 * Prize amounts are in fen and durations in ms. The prize weights add up to 108, so they are
 * proportions and not percentages.
 */
import type { ShareContents, WheelTask } from '../../contract/records/wheel'
import { PrizeType } from '../../contract/records/prize'
import { TaskType, WheelStatus } from '../../contract/records/wheel'
import { off, type CouponOffer } from '../coupons/data'
import type { Prize } from '../lottery/data'
import { findGoods } from '../catalogue/goods'
import type { Tone } from '../pictures/colours'
import type { GlyphName } from '../pictures/glyphs'
import { plainIcon, tileIcon } from '../pictures/icons'
import { illustration } from '../pictures/scenes'
import { wheelPrize } from '../pictures/wheelPrize'

const DAY = 86_400_000

export interface Wheel {
  /**
   * Calls name a wheel by this as activity_id, and shared links remember it.
   */
  id: number
  /**
   * Winnings are filed under this name and found by it again, so two wheels must not share one.
   */
  name: string
  /** When the world begins. */
  status: number
  /** Begins or ends so long after that, in ms. */
  until: number
  /** Only for those who have brought a friend, or ordered something. */
  asksFor?: 'friend' | 'order'
}

/**
 * The wheel to which followLink sends people whose link leads to an ended one. It has to stay a
 * running wheel, and it asks for nothing, so that whoever is sent there can play.
 */
export const RUNNING = 1

/**
 * Status and time have to agree: the ended wheel has a negative offset, 3 days before the world
 * begins, and the others a positive one.
 */
export const wheels: Wheel[] = [
  { id: RUNNING, name: '幸运大转盘', status: WheelStatus.Running, until: 6 * DAY },
  { id: 2, name: '新春大转盘', status: WheelStatus.Coming, until: 20 * DAY },
  { id: 3, name: '金秋大转盘', status: WheelStatus.Ended, until: -3 * DAY },
  { id: 4, name: '会员大转盘', status: WheelStatus.Running, until: 12 * DAY, asksFor: 'friend' },
  { id: 5, name: '下单大转盘', status: WheelStatus.Running, until: 12 * DAY, asksFor: 'order' },
]

/** What lies on the wheel. */
export interface WheelPrize extends Pick<Prize, 'type' | 'name' | 'description' | 'picture' | 'goods' | 'amount'> {
  /**
   * formerWinners refers to prizes by this id, and the list of winners relies on finding each of
   * them.
   */
  id: number
  /** On its slice. */
  image: string
  /**
   * Whatever prize has an offer yields a coupon when it is won, except a miss, which is left
   * before that step.
   */
  offer?: CouponOffer
  /** How often it comes up, beside the others. */
  weight: number
}

type Look = [label: string, glyph: GlyphName, tone: Tone]

/**
 * Spread into a prize to give it both pictures. A prize that wants another picture must set it
 * after the spread, as 14 and 18 do; set before, it would be overwritten.
 */
const slice = ([label, glyph, tone]: Look) => ({ image: wheelPrize(label, glyph, tone), picture: tileIcon(glyph, tone) })

const { Coupon, Goods, Plain, Cash, Balance, VirtualCard } = PrizeType

/** In the order of the slices. */
export const prizes: WheelPrize[] = [
  { id: 11, type: Coupon, name: '全场8元券', description: '满59元可用', weight: 24, offer: off('全场8元券', 8, 59, 15), ...slice(['8元券', 'coupon', 'coral']) },
  { id: 12, type: Cash, name: '现金红包', description: '可提现到微信零钱', weight: 12, amount: 1_88, ...slice(['现金红包', 'coin', 'amber']) },
  { id: 13, type: Plain, name: '差一点点', description: '好运正在路上，再试一次吧', weight: 20, ...slice(['谢谢参与', 'flower', 'slate']) },
  {
    id: 14,
    type: Goods,
    name: '霁禾秋梨膏',
    description: '一瓶润一秋，包邮送到家',
    weight: 3,
    goods: { id: 4033, variant: 0 },
    ...slice(['秋梨膏', 'gift', 'clay']),
    picture: findGoods(4033)!.variants[0].picture,
  },
  { id: 15, type: Balance, name: '余额红包', description: '已存入账户余额，购物可抵扣', weight: 12, amount: 5_00, ...slice(['5元余额', 'coin', 'leaf']) },
  { id: 16, type: VirtualCard, name: '视频会员周卡', description: '联系客服领取兑换码', weight: 5, ...slice(['会员周卡', 'play', 'indigo']) },
  {
    id: 17,
    type: Coupon,
    name: '营养滋补9折券',
    description: '营养保健、滋补养生可用',
    weight: 16,
    offer: { ...off('营养滋补9折券', 0, 99, 15), discount_type: 1, discount: '9', appoint_type: 1, cat_id_list: [3, 4] },
    ...slice(['滋补9折', 'leaf', 'teal']),
  },
  { id: 18, type: Plain, name: '与大奖擦肩而过', description: '明天还有一次免费机会', weight: 16, ...slice(['再接再厉', 'heart', 'rose']), picture: plainIcon('heart', 'rose') },
]

/**
 * Used twice: as the limit that countShare enforces and as the maximum that the task tells the
 * app.
 */
export const SHARES_A_DAY = 3

/** In fen. */
export const ORDER_FROM = 199_00

/**
 * The keys are the values of asksFor, since the result of missingFor picks the text. 199_00 fen
 * are shown as 199元.
 */
export const conditions = { friend: '邀请一位新朋友注册，就能参加', order: `下单满${ORDER_FROM / 100}元，就能参加` }

/**
 * finishBrowsing compares the app's browse_url with this text exactly, query included.
 */
const BROWSED_TOPIC = '/pages/specialTopic/specialTopic?page_id=3'

/**
 * add is both what the app is told and what is credited. full is in yuan, so ORDER_FROM is divided
 * by 100. The satisfies clause checks each task yet keeps its exact fields, so that
 * tasks.order.add is known to be a number.
 */
export const tasks = {
  share: { type: TaskType.Share, add: 1, max: SHARES_A_DAY },
  invite: { type: TaskType.Invite, add: 2 },
  order: { type: TaskType.Order, add: 1, full: ORDER_FROM / 100, page_url: '/pages/specialTopic/specialTopic?page_id=2', page_name: '换季护理节' },
  browse: { type: TaskType.Browse, add: 1, browse_url: BROWSED_TOPIC, browse_time: 15 },
} satisfies Record<string, WheelTask>

/**
 * Sent as it stands, with the activity and by the share route.
 */
export const shared: ShareContents = {
  mobile: {
    image: illustration('family', 'coral', { width: 400, height: 400 }),
    title: '我在霁禾转到了好礼，你也来试试',
    sub_title: '每天免费转一次，红包、优惠券、滋补好物等你拿',
  },
  default: {
    image: illustration('parcel', 'coral', { width: 400, height: 400 }),
    title: '霁禾幸运大转盘',
    sub_title: '每天免费转一次',
  },
}

/**
 * One text with line breaks. Its numbers are written out and follow no constant: the one free turn
 * a day, for instance, is decided in turnsLeft.
 */
export const rule = [
  '1. 活动期间，每位用户每天有1次免费抽奖机会，当天有效。',
  '2. 分享活动、邀请新朋友、下单和浏览指定页面，可以赢取更多机会。',
  '3. 优惠券和余额红包即时到账；实物奖品请在30天内填写收货地址，逾期视为放弃。',
  '4. 现金红包可提现到微信零钱，首次提现需要完成微信授权。',
  '5. 虚拟卡请联系客服领取兑换码。',
].join('\n')

/** Won by others before anybody here has turned the wheel. */
export const formerWinners: [nickname: string, prize: number, minutesAgo: number][] = [
  ['苏*', 11, 6],
  ['远*', 15, 14],
  ['晴*天', 17, 23],
  ['豆*爸', 12, 41],
  ['南*', 14, 58],
  ['阿*y', 11, 75],
  ['小*妈妈', 16, 96],
  ['王*姨', 17, 130],
  ['阿*', 15, 152],
  ['赵*师', 11, 188],
  ['丁*妈', 12, 226],
  ['老*', 17, 260],
]
