/*
 * Assembles page 5, a tour through the storefront's blocks in their different looks. A request
 * comes in as a call; the fixed blocks take ready-made settings, while coupons, goods, works and
 * countdowns are worked out from that call. The drafts are grouped into named chapters, which
 * `withLift` joins to the intro, and `decorate` turns the flat list into the page. Nothing is kept
 * between calls, so countdowns and goods are fresh on each request.
 */
import type { SideslipSettings } from '../../contract/records/decoratedBlocks'
import type { DecoratedPage } from '../../contract/records/decoratedPage'
import { listedWorks } from '../health/visibility'
import { workRecord } from '../health/record'
import { workLink } from '../health/work'
import { tileIcon } from '../pictures/icons'
import { wordLabel } from '../pictures/labels'
import { banner, illustration } from '../pictures/scenes'
import type { Call } from '../serve'
import { topicCategories } from './articles'
import { block, decorate, gap, goodsBlock, lookOf, opens, slide, title } from './blocks'
import { barLook, withLift, type Chapter } from './chapters'
import { couponBlock } from './coupons'
import { board, grid, icons, notice, row, rows, slides } from './home'
import { film, invitation, lessons } from './lessons'
import { medication } from './medicineSets'
import { bargainBlock, flashSaleBlock, groupBuyBlock } from './promotions'
import { merchants, nearbyStores, services, sideslip } from './rows'
import { shelfTabs, untilSunday } from './topics'

/**
 * In seconds, the unit that `untilSunday` answers in.
 */
const DAY = 86_400

/**
 * Doubles as the base for `works`, which spreads it and replaces some of its fields. In each entry
 * page_url comes after the spread of `opens('', …)`, so the real path replaces whatever the empty
 * one produced; with the order turned round the pictures could lose their target.
 */
const pictures: SideslipSettings = {
  interval: 10,
  bg_color: '#eaf2fb',
  title: '主题馆',
  subtitle: '慢慢逛',
  more_select: 0,
  more_text: '',
  page_url: '',
  type: 2,
  list: [
    { ...opens('', '换季护理节'), page_url: '/pages/specialTopic/specialTopic?page_id=2', pic_url: illustration('family', 'leaf', { width: 420, height: 420 }) },
    { ...opens('', '营养补给站'), page_url: '/pages/specialTopic/specialTopic?page_id=3', pic_url: illustration('tea', 'amber', { width: 420, height: 420 }) },
    { ...opens('', '爸妈健康月'), page_url: '/pages/specialTopic/specialTopic?page_id=4', pic_url: illustration('elders', 'teal', { width: 420, height: 420 }) },
  ],
}

/**
 * Keeps the interval, the switched-off "more" link and the empty page_url of `pictures`, and
 * replaces the rest. The first six works are taken in the order in which `listedWorks` gives them;
 * with fewer than six the row is just shorter. A field added to `pictures` turns up here too
 * unless it is overridden.
 */
const works = (call: Call): SideslipSettings => ({
  ...pictures,
  bg_color: '#f7eefb',
  title: '大家在看',
  subtitle: '',
  type: 3,
  list: listedWorks(call)
    .slice(0, 6)
    .map((work) => {
      // The title is renamed because `title` is already the imported function that makes heading
      // blocks.
      const { title: text, cover_image, avatar_url, nickname } = workRecord(call, work)
      return { ...opens(workLink(work), '健康作品'), pic_url: cover_image, title: text, avatar_url, username: nickname }
    }),
})

/** Tells when an offer begins, and then how long it lasts. */
const nextSeason = ({ now }: Call) => {
  // Both times are distances from now in seconds, not timestamps. On a Wednesday at 00:00 shop
  // time this is 432000, five full days, and end_time becomes 432000 + 604800 = 1036800, the end
  // of the Sunday after. The offer therefore spans one whole week from Monday on, and moves a week
  // further once Monday has come.
  const start_time = untilSunday(now)
  return block('time', {
    ...opens('/pages/specialTopic/specialTopic?page_id=3', '营养补给站'),
    pic_url: banner({ title: '周一见', subtitle: '营养补给站 新一季上架', tone: 'amber', products: ['维生素C咀嚼片', '深海鱼油软胶囊'].map(lookOf) }, 1404, 400),
    pic_url_1: tileIcon('gift', 'amber'),
    start_time,
    end_time: start_time + 7 * DAY,
  })
}

/** Every kind of block in every look, chapter by chapter. New kinds join the chapter that they fit in. */
const chapters = (call: Call): Chapter[] => [
  {
    name: '精选',
    drafts: [
      title('今日精选', '先看这几样'),
      block('banner', { style: 2, height: 258, fill: 1, interval: 10, banner_list: slides }),
      block('nav', { count: 5, col: 1, backgroundColor: '#ffffff', interval: 10, nav_list: icons }),
      block('notice', { name: '公告', content: notice, icon: '', color: '#b06a12', bg_color: '#fff7e8', interval: 8 }),
      block('rubik', { style: 1, space: 0, new_minHeight: 372, interval: 10, list: grid }),
      block('rubik', { style: 0, space: 0, new_minHeight: 0, interval: 10, list: row }),
      block('hotZone', board),
    ],
  },
  {
    name: '活动',
    drafts: [
      title('正在进行', '错过要等下一季'),
      block('time', { ...opens('/pages/specialTopic/specialTopic?page_id=2', '换季护理节'), pic_url: '', pic_url_1: '', start_time: 0, end_time: untilSunday(call.now) }),
      nextSeason(call),
      couponBlock(call, 1, [601, 602]),
      couponBlock(call, 2, [603, 605]),
      couponBlock(call, 3, [611, 612, 613]),
      couponBlock(call, 4, [604, 614, 615, 616]),
      medication(call, '用药组合', { color: 2, price_text_color: '#e8402f', button_color: '#2b7ed9', button_text: '立即购买', button_click: 1 }),
      flashSaleBlock(call, 0),
      groupBuyBlock(call, 1),
      bargainBlock(call, 1),
      block('marketing', services),
      block('marketing', { ...services, list_style: 2, list: services.list.slice(0, 1) }),
    ],
  },
  {
    name: '好物',
    drafts: [
      title('大家都在买'),
      goodsBlock(call, [{ name: '热卖', ids: [1001, 1023, 1062, 1071, 5029] }], { list_style: 4, all_sales: 0, buy: 0 }),
      goodsBlock(call, [{ name: '大图', ids: [5001, 5016] }], { list_style: 0, per: 2, style: 1 }),
      goodsBlock(call, [{ name: '一行一件', ids: [3001, 3019, 4001] }], { list_style: 1 }),
      title('家里常备'),
      goodsBlock(
        call,
        [
          { name: '感冒', ids: [1014, 1021] },
          { name: '肠胃', ids: [1028, 1035] },
        ],
        { list_style: 2, is_cat: 1, fill: 1 },
      ),
      goodsBlock(call, [{ name: '三列', ids: [1049, 1052, 1056, 1059, 1065, 1068] }], { list_style: 3 }),
      title('轮着看'),
      goodsBlock(call, [{ name: '轮播', ids: [5039, 5040, 5012] }], { list_style: 5 }),
      goodsBlock(call, [{ name: '三件一组', ids: [4004, 4006, 4009, 4011] }], { list_style: 6 }),
      goodsBlock(
        call,
        [
          { name: '维生素', ids: [3002, 3005, 3008, 3012] },
          { name: '花草茶', ids: [4015, 4018, 4022, 4024] },
        ],
        { list_style: 1, is_cat: 1, cat_position: 1 },
      ),
    ],
  },
  {
    name: '内容',
    drafts: [
      title('看得懂的健康'),
      block('sideslip', sideslip(call, '夜里睡得好', '助眠好物', '/pages/goodsList/goodsList?id=342', [3039, 3040, 4022, 4024, 5040])),
      block('sideslip', pictures),
      block('sideslip', works(call)),
      film('bloodPressure'),
      lessons(call, [1, 2, 3, 4]),
      invitation(32, '夜间咨询应对', '药店同行内训', 'slate'),
      block('topic', {
        list: topicCategories,
        logo_1: wordLabel('头条', 'leaf'),
        logo_2: '',
        count: 1,
        topic_list: topicCategories.map(({ goods_list }) => goods_list.slice(0, 2)),
        heated: wordLabel('热', 'coral'),
        interval: 6,
      }),
    ],
  },
  {
    name: '门店',
    drafts: [
      title('店铺与门店'),
      block('mch', merchants(call, [1, 2])),
      block('mch', { ...merchants(call, [3, 4, 5, 6]), is_goods: 0 }),
      block('shop', nearbyStores),
      block('link', rows),
    ],
  },
  { name: '货架', drafts: [title('一格一格逛'), shelfTabs(barLook(1, '#ffffff', '#0aa574'))] },
]

/**
 * Order matters here: the list of drafts is the order that `decorate` receives. The chapters are
 * built anew for each call, since many of their blocks read the user's world or the clock.
 */
export const showcase = (call: Call): DecoratedPage => {
  // Without `as const` the tone would widen to a plain string and no longer fit the tones that a
  // picture accepts. The products are the result of a `map` call, and the slide below gets its own
  // copy of that array.
  const offer = { title: '霁禾逛不停', subtitle: '好物 内容 门店 一次看完', tone: 'leaf', products: ['感冒灵颗粒', '维生素C咀嚼片', '红参礼盒'].map(lookOf) } as const
  // Stands before the first chapter and is handed to `withLift` apart from the chapters, so these
  // blocks belong to no named chapter.
  const intro = [
    gap(16),
    block('search', { text: '搜索药品、症状、品牌', textPosition: 'left', color: '#7b8a94', backgroundColor: '#ffffff', borderRadius: 36, searchColor: '#0aa574', hotSearch: 1, healthTopic: 0 }),
    block('banner', { style: 1, height: 300, fill: 1, interval: 0, banner_list: [slide({ ...offer, products: [...offer.products] }, '', 61)] }),
  ]
  // The floating ball and the modal are added after `withLift` has done its work, so they are not
  // part of the last chapter. A new block that should belong to a chapter goes into `chapters`,
  // not here.
  const drafts = [
    ...withLift(intro, chapters(call), barLook(3, '#f4f7f6', '#0aa574')),
    block('floatingBall', { ...opens('/pages/farm/index', '草药园'), icon: tileIcon('sprout', 'leaf') }),
    block('modal', { status: 1, show: 0, list: [{ ...opens('/pages/specialTopic/specialTopic?page_id=2', '换季护理节'), pic_url: illustration('family', 'leaf', { width: 900, height: 1100, title: '换季护理节' }), face_id: 91 }] }),
  ]
  // The number 5 is also the key of this page's entry in `shareInfo`, and the name is the same as
  // the title there. Change them together.
  return decorate(5, '霁禾逛不停', drafts)
}
