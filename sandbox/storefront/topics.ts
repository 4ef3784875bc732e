/*
 * Builds the topic pages and gathers them in one table from page number to builder. A builder
 * takes the call, lists its drafts in reading order and hands them to `decorate` with a number, a
 * name and mostly a background. Tabs are tied to further pages by number alone: a shelf's key
 * becomes the template_id of its tab, the number of its page and its key in the table, so one
 * shelf record feeds all three.
 */
import type { NameBarSettings } from '../../contract/records/decoratedBlocks'
import type { DecoratedPage } from '../../contract/records/decoratedPage'
import type { Offer } from '../pictures/scenes'
import type { Call } from '../serve'
import { ACTIVITY_CENTRE, activityCentre } from './activityCentre'
import { block, decorate, goodsBlock, lookOf, slide, title, turning, type Draft } from './blocks'
import { barLook, withLift, type Chapter } from './chapters'
import { couponBlock } from './coupons'
import { classroom } from './lessons'
import { guessLike } from './likes'
import { medication } from './medicineSets'
import { bargainHall } from './promotions'
import { sideslip } from './rows'

/**
 * In seconds, because `untilSunday` drops the milliseconds first.
 */
const DAY = 86_400
/**
 * Used both as the page's own number and as its key in `topics`, which keeps the two equal.
 */
const FESTIVAL = 342

/** Seconds until the coming Sunday ends in the shop's own time. */
export function untilSunday(now: number) {
  // Moves the clock eight hours ahead, so that whole multiples of a day fall on midnight at UTC+8
  // instead of midnight UTC.
  const second = Math.floor(now / 1000) + 8 * 3600
  // Day 0 of the Unix epoch was a Thursday; adding 4 makes Sunday 0 and Saturday 6.
  const weekday = (Math.floor(second / DAY) + 4) % 7
  // Whole days up to Sunday, plus what is left of today. For `now` = 0 it is Thursday 08:00 in the
  // shop: 3 × 86400 + 86400 − 28800 = 316800 seconds. The outer remainder turns 7 into 0 on a
  // Sunday, which would otherwise gain a week. The result runs from 1 to 604800 and is never 0.
  return ((7 - weekday) % 7) * DAY + DAY - (second % DAY)
}

/** One picture over the full width. */
const headline = (offer: Offer, face_id: number) =>
  block('banner', { style: 1, height: 300, fill: 1, interval: 0, banner_list: [slide(offer, '', face_id)] })

/**
 * The countdown starts at 0, so it is already running, and ends with the week; from Monday 00:00
 * it has a full week again.
 */
const season = (call: Call) => {
  const drafts: Draft[] = [
    headline(
      {
        title: '换季护理节',
        subtitle: '全场常备药限时换季价',
        tone: 'leaf',
        products: ['感冒灵颗粒', '氯雷他定片', '红外额温枪'].map(lookOf),
      },
      31,
    ),
    block('time', { pic_url: '', pic_url_1: '', start_time: 0, end_time: untilSunday(call.now) }),
    couponBlock(call, 2, [601, 603]),
    medication(call, '换季组合', { color: 4, price_text_color: '#f0463c', button_color: '#0aa574', button_text: '立即购买', button_click: 1 }),
    title('换季价专区', '', 'center'),
    goodsBlock(call, [{ name: '换季价', ids: [1001, 1022, 1023, 1062, 1064, 1071, 5014, 5015, 5029, 4031, 4033] }], { list_style: 2 }),
    title('一起备着', '药师推荐搭配', 'center'),
    goodsBlock(call, [{ name: '搭配', ids: [1066, 1035, 1025, 1056, 5036] }], { list_style: 1 }),
  ]
  return decorate(2, '换季护理节', drafts, '#e5f6ef')
}

/**
 * Passed whole to `goodsBlock` as its only group, while the name alone labels the tab and the
 * page.
 */
interface Shelf {
  name: string
  ids: number[]
}

/** Further pages that hold the goods of one shelf each, by their number. */
const shelfPages = (shelves: Record<number, Shelf>, background: string) =>
  Object.fromEntries(
    Object.entries(shelves).map(([id, shelf]) => [
      id,
      (call: Call) => decorate(Number(id), shelf.name, [goodsBlock(call, [shelf], { list_style: 2 })], background),
    ]),
  )

/**
 * Integer keys of an object are walked in ascending order, so the tabs follow the page numbers and
 * not the order in which the shelves are written. The keys arrive as strings, hence `Number`.
 */
const tabsTo = (shelves: Record<number, Shelf>) =>
  Object.entries(shelves).map(([template_id, { name }]) => ({ name, template_id: Number(template_id) }))

/**
 * A key here must stay clear of the other numbers in `topics`; a later entry with the same key
 * would silently replace the page, while the tab would still point at it.
 */
const nutritionShelves: Record<number, Shelf> = {
  31: { name: '维生素', ids: [3001, 3002, 3005, 3006, 3008, 3012] },
  32: { name: '睡个好觉', ids: [3039, 3040, 4022, 4024] },
  33: { name: '骨骼关节', ids: [3015, 3016, 3019, 3020] },
  34: { name: '滋补养生', ids: [4001, 4006, 4009, 4011, 4015, 4031] },
}
/**
 * Apart from the shelves because this page is filled by `guessLike` for the visitor, not from a
 * fixed list of ids.
 */
const LIKES = 35

/** The shelves of the nutrition topic, and what the visitor may like besides. */
export const shelfTabs = (look: NameBarSettings) =>
  block('nav_switch', { ...look, list: [...tabsTo(nutritionShelves), { name: '猜你喜欢', template_id: LIKES }] })

/**
 * title_show follows the spread so that 0 wins over the value from `guessLike`.
 */
const likes = (call: Call) => decorate(LIKES, '猜你喜欢', [block('guessLike', { ...guessLike(call), title_show: 0 })])

const nutrition = (call: Call) => {
  const drafts: Draft[] = [
    turning(
      slide({ title: '营养补给站', subtitle: '自营满199减50', tone: 'amber', products: [lookOf('维生素C咀嚼片'), lookOf('多种维生素矿物质片')] }, '/pages/goodsList/goodsList?id=31', 41),
      slide({ title: '睡个好觉', subtitle: '助眠好物晚安价', tone: 'indigo', products: [lookOf('褪黑素维生素B6片'), lookOf('酸枣仁百合茶')] }, '/pages/goodsList/goodsList?id=342', 42),
      slide({ title: '老字号滋补', subtitle: '产地直采 看得见的好料', tone: 'wine', products: [lookOf('红参礼盒'), lookOf('阿胶糕')] }, '/pages/goodsList/goodsList?id=41', 43),
    ),
    couponBlock(call, 3, [601, 602, 603]),
    block('sideslip', sideslip(call, '一天一份', '早餐后吃', '/pages/goodsList/goodsList?id=31', [3001, 3003, 3008, 3012, 3019, 3029, 3030, 4011])),
    shelfTabs(barLook(3, '#fdf3e1', '#f0a431', '#7a5a26')),
  ]
  return decorate(3, '营养补给站', drafts, '#fdf3e1')
}

const parentsShelves: Record<number, Shelf> = {
  41: { name: '血压血糖', ids: [5001, 5002, 5006, 5007, 5016, 5017] },
  42: { name: '吃得香', ids: [3029, 3030, 4011, 4015] },
  43: { name: '睡得稳', ids: [3039, 3040, 4022, 5040] },
}

const parents = (call: Call) => {
  const intro = [
    headline({ title: '爸妈健康月', subtitle: '把健康管家带回家', tone: 'teal', subject: 'elders' }, 51),
    couponBlock(call, 4, [601, 603, 604, 613, 616]),
  ]
  // Each chapter's name repeats the heading of its first block, so the two need changing together.
  const chapters: Chapter[] = [
    {
      name: '在家就能测',
      drafts: [
        title('在家就能测', '字大声音响，自己就会用', 'center'),
        goodsBlock(call, [{ name: '监测', ids: [5001, 5006, 5016] }], { list_style: 1 }),
      ],
    },
    {
      name: '腿脚利索',
      drafts: [
        title('腿脚利索', '上下楼不发愁', 'center'),
        goodsBlock(call, [{ name: '关节', ids: [3019, 3015, 5024, 5027, 1075, 1076] }], { list_style: 3 }),
      ],
    },
    {
      name: '时刻放心',
      drafts: [
        title('时刻放心', '心率血氧，抬手就知道', 'center'),
        goodsBlock(call, [{ name: '手表', ids: [5039, 5040, 5012] }], { list_style: 6 }),
      ],
    },
    {
      name: '再挑几样',
      drafts: [
        title('再挑几样', '', 'center'),
        block('nav_switch', { ...barLook(1, '#e4f4f5', '#138a94'), list: tabsTo(parentsShelves) }),
      ],
    },
  ]
  // The bar gets the same look as the tabs inside the last chapter.
  return decorate(4, '爸妈健康月', withLift(intro, chapters, barLook(1, '#e4f4f5', '#138a94')), '#e4f4f5')
}

const festivalHall = (call: Call) =>
  decorate(
    FESTIVAL,
    '战士节会场',
    [
      headline({ title: '战士节', subtitle: '向每一位值守的人致敬', tone: 'teal', subject: 'family' }, 61),
      couponBlock(call, 2, [601, 602]),
      title('值守好伙伴', '提神 护腰 睡个好觉', 'center'),
      goodsBlock(call, [{ name: '值守', ids: [5024, 5027, 3005, 3039, 4022, 5036, 4011, 3019] }], { list_style: 2 }),
    ],
    '#e6f4ee',
  )

/**
 * Holds functions, so a page is built when it is asked for and not on load. A number without an
 * entry gives undefined, although the type does not say so.
 */
export const topics: Record<number, (call: Call) => DecoratedPage> = {
  2: season,
  3: nutrition,
  ...shelfPages(nutritionShelves, '#fdf3e1'),
  [LIKES]: likes,
  4: parents,
  ...shelfPages(parentsShelves, '#e4f4f5'),
  [ACTIVITY_CENTRE]: activityCentre,
  [FESTIVAL]: festivalHall,
  20: classroom,
  21: bargainHall,
}
