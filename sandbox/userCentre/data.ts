/*
 * Holds the fixed contents of the user centre: menus, wallet and order entries, adverts, channels
 * and the list of employees. Short rows are expanded by `entries`, `advert` and `channel`, which
 * draw the pictures and fill in the fields that repeat. This happens once, when the module loads,
 * so all users share the same objects and nobody may change them for a single user.
 */
import type { AdSlide, ChannelCard, MenuEntry, PromoterFunction, UserCentre } from '../../contract/records/userCentre'
import type { Tone } from '../pictures/colours'
import type { GlyphName } from '../pictures/glyphs'
import { plainIcon, tileIcon } from '../pictures/icons'
import { banner, illustration, type Offer, type Subject } from '../pictures/scenes'
import { ACTIVITY_CENTRE } from '../storefront/activityCentre'
import { lookOf, pharmacists } from '../storefront/blocks'
import { sign } from './pictures'

/**
 * `rest` adds fields to the finished entry or replaces those that `entries` sets by default.
 */
type Row = [name: string, glyph: GlyphName, tone: Tone, url: string, rest?: Partial<MenuEntry>]

/**
 * The id is the glyph's name unless `rest` says otherwise, and as `rest` is spread last it wins.
 * The row for 分销中心 thus gets the id `fenxiao` instead of `run` but keeps `navigate`, whereas 客服热线
 * keeps the id `clock` and gets `tel`. Rows with the same glyph share an id, so an id alone does
 * not single out an entry.
 */
const entries = (draw: (glyph: GlyphName, tone: Tone) => string, rows: Row[]): MenuEntry[] =>
  rows.map(([name, glyph, tone, url, rest]) => ({ id: glyph, name, icon: draw(glyph, tone), url, open_type: 'navigate', ...rest }))

/**
 * Rows with an empty url lead to no page by themselves; their `rest` carries an id or other fields
 * instead. The activity centre's page id comes from the storefront, so the link follows when that
 * id changes.
 */
export const marketing = entries(tileIcon, [
  ['领券中心', 'coupon', 'coral', '/pages/coupon-list/coupon-list'],
  ['积分商城', 'coin', 'amber', '/pages/integral-mall/index/index'],
  ['草药园', 'sprout', 'leaf', '/pages/farm/index'],
  ['幸运转盘', 'wheel', 'rose', '/pages/prizeRound/prizeRound?id=1'],
  ['活动中心', 'gift', 'coral', `/pages/specialTopic/specialTopic?page_id=${ACTIVITY_CENTRE}`],
  ['拼团优惠', 'group', 'sea', '/promotion/pt/index/index'],
  ['限时秒杀', 'clock', 'indigo', '/promotion/miaosha/index/index'],
  ['好友砍价', 'coupon', 'rose', '/promotion/bargain/index/index'],
  ['分销中心', 'run', 'teal', '', { id: 'fenxiao', name_1: '申请分销' }],
  ['找药师', 'doctor', 'sea', '', pharmacists],
  ['快速下单', 'truck', 'slate', '', { id: 'quickorder' }],
])

/**
 * Shown in this order, except that a shop owner finds 我的店铺 first. Entries that do not open a page
 * of the app replace `navigate` with `jump` or `tel`.
 */
export const menus = entries(plainIcon, [
  ['用药人', 'group', 'leaf', '/promotion/new_features/selectuser/selectuser'],
  ['收货地址', 'store', 'coral', '/pages/addressList/addressList'],
  ['问诊记录', 'doctor', 'sea', '/pages/onlineConsult/record/record'],
  ['医生问诊', 'heart', 'rose', '/promotion/springrain/rain/rain'],
  ['我的奖品', 'gift', 'rose', '/pages/myPrize/myPrize'],
  ['秒杀订单', 'clock', 'coral', '/promotion/miaosha/order/order'],
  ['拼团订单', 'group', 'sea', '/promotion/pt/order/order'],
  ['砍价订单', 'coin', 'leaf', '/promotion/bargain/order/order'],
  ['卡券', 'coupon', 'amber', '/pages/card/card'],
  ['已兑优惠券', 'coin', 'amber', '/pages/integral-mall/coupon/coupon'],
  ['话费充值', 'phone', 'sea', '/pages/telBill/index'],
  ['会员充值', 'crown', 'amber', '/pages/equityTopUp/index'],
  ['在线客服', 'chat', 'teal', 'qiyu://chat?qiyu_id=0&qiyu_group_id=1', { open_type: 'jump' }],
  ['客服热线', 'clock', 'indigo', '', { open_type: 'tel' }],
  ['全民推广', 'run', 'coral', '/pages/myPromotion/activityPage/index'],
  ['霁禾商城', 'store', 'teal', '/pages/jhO2O/index'],
  ['直播', 'monitor', 'coral', '/pages/live/live'],
  ['我的店铺', 'store', 'amber', '/pages/mch/myshop/myshop?mch_type=1'],
  ['供货合作', 'truck', 'indigo', '/pages/mch/myshop/myshop?mch_type=3'],
  ['帮助反馈', 'book', 'slate', '/promotion/new_features/helpFeedback/index/index'],
])

/**
 * Found by its name, so renaming the row above means renaming it here too; otherwise this is
 * undefined and `centreOf` would put that at the head of the owner's menus.
 */
export const ownShop = menus.find(({ name }) => name === '我的店铺')!

/**
 * The first two lead to the same page and differ only in `type=1`. Their counts are sent apart
 * from them, as `pro_coll`, `attention_store` and `search_record`.
 */
export const collection = {
  status_0: { url: '/pages/favorite/favorite', icon: sign('favourites'), text: '商品收藏' },
  status_1: { url: '/pages/favorite/favorite?type=1', icon: sign('shops'), text: '关注店铺' },
  status_2: { url: '/pages/browsingHistory/browsingHistory', icon: sign('seen'), text: '浏览足迹' },
}

/**
 * The numbers are names rather than places: `status_5` comes before `status_4`, so that completed
 * orders precede after-sales. `orderCounts` answers with the same five keys.
 */
export const orderEntries: UserCentre['orders'] = {
  status_0: { icon: sign('toPay'), text: '待付款' },
  status_1: { icon: sign('toShip'), text: '待发货' },
  status_2: { icon: sign('toReceive'), text: '待收货' },
  status_5: { icon: sign('completed'), text: '已完成' },
  status_4: { icon: sign('afterSale'), text: '退换/售后' },
}

/**
 * Only labels and links; the amounts that belong to them are in the user's block that `centreUser`
 * builds.
 */
export const walletEntries: UserCentre['wallets'] = {
  status_0: { url: '/pages/integral/index/index', text: '积分', subtitle: '当钱花' },
  status_1: { url: '/pages/balance/balance', text: '余额', subtitle: '充值有礼' },
  status_2: { url: '/pages/coupon/coupon', text: '优惠券', subtitle: '快去使用' },
  status_3: { url: '/pages/giftCard/giftCard', text: '霁禾礼品卡', subtitle: '健康随心送' },
}

/**
 * The title serves both as text on the banner and as `page_name`. The banner's height of 368 is
 * four times the `img_height` of 92 that `centreOf` sends with the adverts, so a change to one
 * shape calls for the other.
 */
const advert = (offer: Offer, url: string): AdSlide => ({
  url,
  open_type: 'navigate',
  page_name: offer.title,
  pic_url: banner(offer, 1420, 368),
})

/**
 * Products are named by their titles, and `lookOf` gets their look from the storefront, so an
 * advert draws them as they appear there.
 */
export const adverts = [
  advert({ title: '爸妈健康月', subtitle: '血压血糖 在家就能测', action: '去看看', tone: 'teal', products: [lookOf('上臂式电子血压计')] }, '/pages/specialTopic/specialTopic?page_id=4'),
  advert({ title: '营养补给站', subtitle: '自营维生素 满199减50', action: '立即选购', tone: 'amber', products: [lookOf('维生素C咀嚼片'), lookOf('深海鱼油软胶囊')] }, '/pages/specialTopic/specialTopic?page_id=3'),
]

/**
 * One tone colours both the icon and the illustration, while glyph and subject are chosen
 * separately: 爸妈健康 has a shield as its icon and elders in its picture.
 */
const channel = (text: string, glyph: GlyphName, tone: Tone, subject: Subject, url: string): ChannelCard => ({
  text,
  icon: plainIcon(glyph, tone),
  pic_url: illustration(subject, tone, { width: 640, height: 300 }),
  url,
  open_type: 'navigate',
})

/**
 * Sent twice: within the user centre as `jh_channel` and alone by the route `user_channel`. A
 * change here shows in both.
 */
export const channels = [
  channel('慢病管理', 'heart', 'rose', 'heart', '/promotion/new_features/channel/channel?id=1'),
  channel('爸妈健康', 'shield', 'teal', 'elders', '/pages/specialTopic/specialTopic?page_id=4'),
  channel('药师咨询', 'doctor', 'sea', 'doctor', '/pages/askDoctor/askDoctor'),
  channel('四季养生', 'leaf', 'amber', 'herbs', '/promotion/new_features/channel/channel?id=2'),
]

/**
 * `centreOf` sends these to every user; whether someone is an employee travels separately as
 * `user_is_employee`.
 */
export const internalServices = [
  channel('员工内购', 'gift', 'coral', 'parcel', '/pages/specialTopic/specialTopic?page_id=2'),
  channel('视频课堂', 'play', 'indigo', 'doctor', '/pages/Internal/videoClassDetail/classDetail?id=1'),
]

/** Pages of the hosted site, but for the invitation. */
export const promoterFunctions: PromoterFunction[] = [
  { icon: plainIcon('group', 'leaf'), name: '邀请好友', url: '/pages/myPromotion/nationalPromotion/invite' },
  { icon: plainIcon('grid', 'amber'), name: '推广商品', url: '/pages/myPromotion/goods' },
  { icon: plainIcon('calendar', 'sea'), name: '推广订单', url: '/pages/myPromotion/order' },
  { icon: plainIcon('coin', 'coral'), name: '收益明细', url: '/pages/myPromotion/earnings' },
]

/** They work for the brand. */
export const employees = new Set([1003])
