import type { RainDrop } from '../../contract/records/farm'
import { off, type CouponOffer } from '../coupons/data'
import { catalogue, type Goods } from '../catalogue/goods'
import type { Deed } from './deeds'

export const activity = {
  id: 1,
  title: '霁禾草药园',
  content: `<h3>怎么玩</h3>
<p>1. 种下一颗枸杞种子，用水滴浇灌它。每次浇水用掉10g水滴，枸杞会从种子长到成熟。</p>
<p>2. 每长大一个阶段都有一份奖励。枸杞成熟后，免费领一袋霁禾宁夏枸杞，包邮到家。</p>
<h3>水滴从哪里来</h3>
<p>1. 每天8点、12点和18点，园里会落下可以收取的雨滴，当天有效。</p>
<p>2. 每天签到、完成任务都能领水滴。连续签到7天，奖励逐日增加；断签后从第1天重新开始。</p>
<p>3. 每次浇水都会为蓄水桶攒下水滴，第二天8点起可以收取。</p>
<p>4. 好友接受您的邀请，第一次在草药园种植后，您可以获得水滴。</p>
<h3>其他说明</h3>
<p>1. 任务次数每天0点更新，请在当天领取水滴。</p>
<p>2. 实物奖励请在“奖励列表”中兑换，每份奖励限兑换一次。</p>`,
}

export const herb = { id: 1, title: '枸杞' }

/** In grams. */
export const WATERING = 10
export const FIRST_POT = 20
export const KEPT_BY_RESERVOIR = 5
export const FOR_A_FRIEND = 30

/** Waterings after which the hint for beginners is over. */
export const LESSONS = 2

export interface Prize {
  /** 1 and 2 are there at once, 3 is goods to be ordered. */
  type: 1 | 2 | 3
  name: string
  picture: string
  points?: number
  coupon?: CouponOffer
  goods?: Goods
}

const points = (amount: number): Prize => ({ type: 2, name: `${amount}积分`, picture: '', points: amount })

const goji = catalogue.find(({ family }) => family.grown)!

/** Each stage ends with its prize, the last one with the harvest. */
export const stages: { name: string; waterings: number; prize: Prize }[] = [
  { name: '种子期', waterings: 2, prize: points(50) },
  { name: '幼苗期', waterings: 3, prize: { type: 1, name: '8元花草茶券', picture: '', coupon: off('草药园花草茶券', 8, 39, 15) } },
  { name: '开花期', waterings: 4, prize: points(100) },
  {
    name: '结果期',
    waterings: 5,
    prize: { type: 3, name: '霁禾 宁夏枸杞 250g', picture: goji.pictures[0], goods: goji },
  },
]
export const RIPE = '成熟期'

/** What ledgers, checkout and orders call what has been won here. */
export const GARDEN_PRIZE = '草药园奖励'

export const drops: RainDrop[] = [
  { id: 1, water_num: 10, timing_time: '08:00' },
  { id: 2, water_num: 10, timing_time: '12:00' },
  { id: 3, water_num: 10, timing_time: '18:00' },
]

export const invitation = { task_name: '我在霁禾种枸杞，快来帮我浇水，成熟了免费领一袋！', water_num: FOR_A_FRIEND }

export interface Task {
  id: number
  name: string
  deed: Deed
  /** Times a day. */
  times: number
  water: number
  url: string
}

const HEALTH = '/pages/healthScience/healthScience'
const FILMS = '/pages/jhDouYin/index'

/** The topic that is to be looked at, and for how many seconds. */
export const browsing = { taskId: 21, page: 3, seconds: 15 }

export const tasks: Task[] = [
  {
    id: browsing.taskId,
    name: '逛逛营养专题',
    deed: 'other',
    times: 1,
    water: 10,
    url: `/pages/specialTopic/specialTopic?page_id=${browsing.page}&timing=${browsing.seconds}&id=${browsing.taskId}`,
  },
  { id: 22, name: '给健康文章点赞', deed: 'article_give', times: 3, water: 5, url: HEALTH },
  { id: 23, name: '评论健康文章', deed: 'article_comment', times: 2, water: 10, url: HEALTH },
  { id: 24, name: '给短视频点赞', deed: 'video_give', times: 3, water: 5, url: FILMS },
  { id: 25, name: '分享短视频', deed: 'video_share', times: 1, water: 5, url: FILMS },
  { id: 26, name: '发布健康作品', deed: 'article_release', times: 1, water: 20, url: '/pages/healthScience/publishArticle/picturePublish?type=picture' },
  { id: 27, name: '购买健康好物', deed: 'order', times: 2, water: 50, url: '/pages/cat/cat' },
  { id: 28, name: '评价已购商品', deed: 'order_comment', times: 2, water: 20, url: '/pages/order/order?status=3' },
]

/** The seven days of a sign-in, in grams; the second figure is for users of the app. */
export const signDays: [water: number, more: number][] = [
  [10, 5],
  [10, 5],
  [15, 5],
  [15, 5],
  [20, 5],
  [20, 5],
  [30, 20],
]

/** How far the gardens of some sample users have come. */
export const sampleGardens: Record<number, { daysAgo: number; waterings: number; pot: number; harvested?: number }> = {
  1002: { daysAgo: 6, waterings: 4, pot: 40 },
  1003: { daysAgo: 63, waterings: 14, pot: 15, harvested: 1 },
}
