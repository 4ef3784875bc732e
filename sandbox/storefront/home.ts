/*
 * Composes the home page out of some thirty blocks, from the search bar down to the floating ball.
 * Slides, icons, picture grids and the service board are the same for everyone and are built once
 * at load; home adds per call what depends on the viewer, such as goods, coupons and
 * recommendations. Article names given to lookOf must exist in the catalogue, or loading the
 * module fails. Links to categories and topics are made from bare ids that nothing checks here.
 */
import type { HotZoneSettings, LinkEntry } from '../../contract/records/decoratedBlocks'
import type { DecoratedPage } from '../../contract/records/decoratedPage'
import { films } from '../films'
import { plainIcon, tileIcon } from '../pictures/icons'
import { promoTile, serviceBoard } from '../pictures/tiles'
import type { Call } from '../serve'
import { ACTIVITY_CENTRE } from './activityCentre'
import { topicCategories } from './articles'
import { block, cell, decorate, gap, goodsBlock, icon, lookOf, opens, pharmacists, slide, title, type Draft } from './blocks'
import { couponBlock } from './coupons'
import { homePopup } from './homePopup'
import { guessLike } from './likes'
import { invitation, lessons } from './lessons'
import { medication } from './medicineSets'
import { flashSaleBlock } from './promotions'
import { merchants, nearbyStores, services, sideslip } from './rows'

/**
 * The ids are categories of goods, not the block ids or page ids used elsewhere on the page.
 */
const category = (id: number) => `/pages/goodsList/goodsList?id=${id}`
/**
 * The id becomes the page_id that pageFor looks up, so it needs an entry among the pages there.
 */
const topic = (id: number) => `/pages/specialTopic/specialTopic?page_id=${id}`

/**
 * The slide of the pharmacists opens a dialogue instead of a page. Its link is spread last so that
 * open_type doctor_modal replaces the navigate set by slide; the same address is also passed to
 * slide, which keeps page_url equal to url.
 */
export const slides = [
  slide({ title: '换季感冒早准备', subtitle: '家庭常备药 限时换季价', action: '立即选购', tone: 'leaf', products: [lookOf('感冒灵颗粒'), lookOf('川贝枇杷膏')] }, topic(2), 1),
  slide({ title: '营养补给站', subtitle: '自营维生素 满199减50', action: '去看看', tone: 'amber', products: [lookOf('维生素C咀嚼片'), lookOf('深海鱼油软胶囊'), lookOf('碳酸钙D3片')] }, topic(3), 2),
  { ...slide({ title: '药师在线', subtitle: '用药疑问 一对一解答', action: '马上咨询', tone: 'sea', subject: 'doctor' }, pharmacists.url, 3), ...pharmacists },
  slide({ title: '爸妈的健康管家', subtitle: '血压血糖 在家就能测', action: '选一台', tone: 'teal', products: [lookOf('上臂式电子血压计')] }, topic(4), 4),
]

/**
 * Each inner list holds ten icons, matching the count of 5 and the col of 2 that the nav block is
 * given; keep both in step when adding one. The icon for the pharmacists is made with an empty
 * address, which the spread link then fills.
 */
export const icons = [
  [
    icon('感冒发热', 'thermometer', 'coral', category(11)),
    icon('肠胃用药', 'stomach', 'amber', category(12)),
    icon('慢病处方', 'heart', 'rose', category(2)),
    icon('营养保健', 'sun', 'leaf', category(3)),
    icon('家用器械', 'monitor', 'sea', category(5)),
    icon('领券中心', 'coupon', 'coral', '/pages/coupon-list/coupon-list'),
    { ...icon('问药师', 'doctor', 'teal', ''), ...pharmacists },
    icon('问医生', 'chat', 'sea', '/pages/onlineConsult/onlineConsult'),
    icon('活动中心', 'gift', 'rose', topic(ACTIVITY_CENTRE)),
    icon('健康自测', 'calendar', 'indigo', '/pages/healthSelfTest/healthSelfTest'),
  ],
  [
    icon('滋补养生', 'leaf', 'clay', category(4)),
    icon('母婴健康', 'baby', 'coral', category(7)),
    icon('口腔护理', 'tooth', 'sea', category(61)),
    icon('护眼助眠', 'eye', 'indigo', category(342)),
    icon('体检预约', 'shield', 'teal', category(81)),
    icon('话费充值', 'phone', 'sea', '/pages/telBill/index'),
    icon('会员充值', 'crown', 'amber', '/pages/equityTopUp/index'),
    icon('积分商城', 'coin', 'amber', '/pages/integral-mall/index/index'),
    icon('附近药房', 'store', 'leaf', '/pages/shopStreet/shopStreet'),
    icon('全部分类', 'grid', 'slate', '/pages/cat/cat'),
  ],
]

/**
 * What is appended here must be encoded first, and the whole is encoded again when it becomes the
 * url parameter of the live page. Reading that parameter undoes one layer and leaves the film's
 * address still encoded inside the hosted one; with a single layer, any & or # in it would be
 * taken for part of the outer address.
 */
const hosted = '/site/#/pages/hsyLive/app?url='

/** The first plays on in a small window, the second opens through the app's own way to cloud rooms. */
const liveRooms = [
  slide({ title: '跟练二十分钟', subtitle: '离开也能小窗看', action: '去跟练', tone: 'indigo', subject: 'sport' }, `/pages/lumoraWebview/hsLive?type=5&url=${encodeURIComponent(hosted + encodeURIComponent(films.stretch.url))}`, 1),
  {
    ...slide({ title: '家里常备药怎么选', subtitle: '药师正在直播', action: '去看看', tone: 'coral', subject: 'doctor' }, `/pages/lumoraWebview/live?live_url=${encodeURIComponent(films.herbs.url)}&secret_key=demo`, 2),
    page_name: '火山云直播',
  },
]

/**
 * The size is that of the drawn picture, about twice the cell it fills: the tall cell of 345 by
 * 372 gets a picture of 690 by 744. Change a cell's shape and the picture has to follow, or the
 * two no longer have the same proportions. The goods are names of articles, which lookOf turns
 * into looks.
 */
const tile = (text: string, subtitle: string, tone: 'leaf' | 'amber' | 'rose' | 'sea', goods: string[], url: string, size: [number, number], face_id: number) => ({
  ...opens(url, text),
  pic_url: promoTile({ title: text, subtitle, tone, products: goods.map(lookOf) }, ...size),
  face_id,
})

/** A tall card at the left that turns, a wide one above two small ones at the right. */
export const grid = [
  cell([24, 0, 345, 372], [
    tile('换季护理节', '常备药低至8.5折', 'leaf', ['感冒灵颗粒', '生理性海水鼻腔喷雾'], topic(2), [690, 744], 11),
    tile('睡个好觉', '助眠专场晚安价', 'sea', ['褪黑素维生素B6片'], topic(3), [690, 744], 12),
  ]),
  cell([381, 0, 345, 180], [tile('爸妈健康月', '孝心价 送到家', 'amber', ['上臂式电子血压计'], topic(4), [690, 360], 13)]),
  cell([381, 192, 166, 180], [tile('滋补礼盒', '送礼有面子', 'rose', ['红参礼盒'], category(41), [332, 360], 14)]),
  cell([560, 192, 166, 180], [tile('宝宝护理', '新手爸妈必备', 'sea', ['棉柔巾'], category(73), [332, 360], 15)]),
]

/** Side by side over the full width, as high as the first of them. */
export const row = [
  cell([0, 0, 375, 196], [tile('在家就能测', '一屏看清', 'sea', ['上臂式电子血压计'], topic(4), [750, 392], 16)]),
  cell([375, 0, 375, 196], [tile('晚安好物', '今晚早点睡', 'rose', ['酸枣仁百合茶'], topic(3), [750, 392], 17)]),
]

/**
 * One list feeds both the drawn board and the zones laid over it, so their order can't drift
 * apart. The zones start at 4, 96, 188 and 280 and are 91 wide, so the last ends at 371 of 375
 * units; a fifth desk would end at 463 and needs a new spacing. The height of 137 is 520 scaled by
 * 375/1420. The constant assertion keeps glyphs and tones as literal types rather than plain
 * strings.
 */
const desks = [
  { name: '图文问诊', subtitle: '三分钟回复', glyph: 'chat', tone: 'teal', url: '/pages/onlineConsult/onlineConsult' },
  { name: '预约体检', subtitle: '全年可约', glyph: 'calendar', tone: 'sea', url: category(81) },
  { name: '查药品', subtitle: '说明书大全', glyph: 'book', tone: 'amber', url: '/pages/healthScience/findDrug/findDrug' },
  { name: '绑定手表', subtitle: '心率看得见', glyph: 'heart', tone: 'rose', url: '/pages/user/user' },
] as const

/** The zones lie on the desks of the drawn board, 375 units across. */
export const board: HotZoneSettings = {
  pic_url: serviceBoard('健康服务 随时都在', desks.map(({ name, ...desk }) => ({ title: name, ...desk })), 1420, 520),
  pic_width: 1420,
  pic_height: 520,
  img_height: 137,
  interval: 10,
  list: desks.map(({ name, url }, i) => ({ ...opens(url, name), left: 4 + i * 92, top: 41, width: 91, height: 93, face_id: 21 + i })),
}

/**
 * The title is given twice per row, once as the link's page_name and once as the name in the list;
 * the two are kept equal.
 */
export const rows: LinkEntry[] = [
  { ...opens(topic(5), '霁禾逛不停'), name: '霁禾逛不停', desc: '好物内容一次看完', pic_url: plainIcon('grid', 'leaf') },
  { ...opens(topic(21), '天天特价'), name: '天天特价', desc: '秒杀 拼团 砍价', pic_url: plainIcon('gift', 'coral') },
  { ...opens(topic(20), '健康课堂'), name: '健康课堂', desc: '药师直播与回放', pic_url: plainIcon('play', 'indigo') },
  { ...opens('/pages/brand/brand?id=1', '霁禾品牌馆'), name: '霁禾品牌馆', desc: '自家药厂 放心之选', pic_url: plainIcon('leaf', 'leaf') },
  { ...opens('/pages/coupon-list/coupon-list', '领券中心'), name: '领券中心', desc: '先领券 再下单', pic_url: plainIcon('coupon', 'coral') },
  { ...opens('/pages/article-detail/article-detail?id=305', '处方药购买须知'), name: '处方药怎么买', desc: '复诊开方 药师审核', pic_url: plainIcon('shield', 'sea') },
]

export const notice = '受天气影响，部分地区的配送可能延迟一至两天，急需用药请选择附近门店自提。给您带来不便，敬请谅解。'

/**
 * Takes the whole call rather than only the world, since prices, coupons and recommendations
 * depend on who asks.
 */
export const home = (call: Call): DecoratedPage => {
  // The order here is the order on the page, and it also gives the blocks their numbers: search is
  // 1, the slides are 2. The medicine sets are an exception, as they carry a name of their own by
  // which allSets finds them again. The popup is spread in last, so putting it up or taking it
  // down adds or removes one block without renumbering the others. Goods ids that are off sale
  // drop out silently, so a list may come out shorter than written.
  const drafts: Draft[] = [
    block('search', {
      text: '搜索药品、症状、品牌',
      textPosition: 'left',
      color: '#7b8a94',
      backgroundColor: '#ffffff',
      borderRadius: 36,
      searchColor: '#0aa574',
      hotSearch: 0,
      healthTopic: 0,
    }),
    block('banner', { style: 1, height: 300, fill: 1, interval: 6, banner_list: slides }),
    block('nav', { count: 5, col: 2, backgroundColor: '#ffffff', interval: 10, nav_list: icons }),
    block('notice', { name: '公告', content: notice, icon: '', color: '#b06a12', bg_color: '#fff7e8', interval: 8 }),
    block('rubik', { style: 1, space: 0, new_minHeight: 372, interval: 10, list: grid }),
    flashSaleBlock(call, 0),
    title('限时换季价', '换季常备'),
    goodsBlock(call, [{ name: '换季价', ids: [1001, 1023, 1062, 1071, 5029, 5014, 4031] }], { list_style: 4, all_sales: 0, buy: 0 }),
    couponBlock(call, 1, [601, 604]),
    block('hotZone', board),
    block('marketing', services),
    title('家庭药箱', '药师推荐的常备清单'),
    goodsBlock(
      call,
      [
        { name: '感冒退热', cat_name: '换季必备', ids: [1001, 1014, 1021, 1007] },
        { name: '肠胃舒适', cat_name: '聚餐常备', ids: [1028, 1035, 1042, 1031] },
        { name: '皮肤护理', cat_name: '清爽一夏', ids: [1049, 1052, 1056, 5033] },
        { name: '五官呵护', cat_name: '看屏一族', ids: [1059, 1062, 1065, 1068] },
      ],
      { list_style: 2, is_cat: 1, cat_style: 1, fill: 1 },
    ),
    medication(call, '药师推荐的用药组合', { color: 1, price_text_color: '#e8402f', button_color: '#f5503c', button_text: '加入购物车', button_click: 0 }),
    title('爸妈优选'),
    goodsBlock(call, [{ name: '爸妈优选', ids: [5001, 3019, 5039, 5016] }], { list_style: 5 }),
    block('sideslip', sideslip(call, '夜里睡得好', '助眠好物', category(342), [3039, 3040, 4022, 4024, 5040])),
    title('营养滋补', '按需要慢慢补'),
    goodsBlock(
      call,
      [
        { name: '维生素', ids: [3001, 3005, 3008, 3012] },
        { name: '补钙关节', ids: [3015, 3019, 3020, 3016] },
        { name: '肠道益生', ids: [3029, 3030, 3031] },
        { name: '参茸滋补', ids: [4001, 4004, 4006, 4009] },
        { name: '花草茶', ids: [4011, 4015, 4018, 4022] },
      ],
      { list_style: 1, is_cat: 1, cat_position: 1 },
    ),
    block('mch', merchants(call, [1, 4])),
    title('家门口的霁禾', '附近门店可自提'),
    block('shop', nearbyStores),
    block('link', rows),
    title('健康课堂', '药师开讲 随时回看'),
    lessons(call, [1, 2, 3, 4, 5, 6]),
    invitation(31, '慢病用药提醒', '药店同行内训', 'indigo'),
    title('霁禾直播间', '边看边聊 好物现场选'),
    block('banner', { style: 2, height: 258, fill: 1, interval: 10, banner_list: liveRooms }),
    title('健康专栏', '看得懂的医学常识'),
    block('topic', {
      list: topicCategories,
      logo_1: '',
      logo_2: '',
      count: 1,
      topic_list: [],
      heated: '',
      interval: 6,
    }),
    gap(16),
    block('guessLike', guessLike(call)),
    block('floatingBall', { ...opens('/pages/farm/index', '草药园'), icon: tileIcon('sprout', 'leaf') }),
    ...homePopup(call.world),
  ]
  // Number 1 is also the id under which the page is registered and to which a request without a
  // page id is led. The white title colour replaces the dark default.
  return decorate(1, '霁禾健康', drafts, '#f4f7f6', '#ffffff')
}
