/*
 * Names the addresses of the table's `default` group, a mixed set used across the app: shop
 * settings, goods and categories, topics, coupons, page layouts, sign-in helpers and more. Many
 * paths begin with default/, but others lead to user/, page/, active/markup/, fcode/, channel/ or
 * branch/, and a few go to the client side of the server through the second address maker. The
 * path therefore has to be read from the entry and not worked out from its key. Several entries
 * share one record type, so that the same view code can take either reply.
 */
import type { AppVersion } from '../../records/appVersion'
import type { Article } from '../../records/article'
import type { Category, CategoryOverview, FirstCategory } from '../../records/categories'
import type { Channel, Purchase, PurchaseAge } from '../../records/channel'
import type { ColorScheme } from '../../records/colorScheme'
import type { Copyright } from '../../records/copyright'
import type { DecoratedPage } from '../../records/decoratedPage'
import type { FCodeTopic } from '../../records/fCode'
import type { GiftGoods } from '../../records/giftGoods'
import type { Amount, AttrGroup } from '../../records/goods'
import type { CategoryGoods, GoodsPage, LikedPage, RelatedGoods } from '../../records/goodsLists'
import type { ConsultEntry, GoodsRecord } from '../../records/goodsRecord'
import type { NavEntry } from '../../records/jumpLink'
import type { MedicineSets } from '../../records/medicineSets'
import type { ActivityTab, ListedMarkup } from '../../records/offerPages'
import type { NamedOffer, OfferedCoupon } from '../../records/offeredCoupon'
import type { PlatformTopic, PlatformTopicDetail } from '../../records/platformTopic'
import type { DistrictTable, ProvinceEntry } from '../../records/places'
import type { ReviewPage } from '../../records/reviews'
import type { GoodsSearch } from '../../records/search'
import type { ShopSettings } from '../../records/shopSettings'
import type { ShopStreet } from '../../records/shopStreet'
import type { StartScreen } from '../../records/startScreen'
import type { StoreDetail } from '../../records/store'
import type { UserInfo } from '../../records/userInfo'
import type { Bases } from '../endpoint'

export const defaultGroup = ({ api, client }: Bases) => ({
  parts_list: api<MedicineSets>('default/parts-list'),
  brand_goods_list: api<null, GoodsPage>('default/brand-goods-list'),
  user_binding: api<UserInfo>('default/user-binding'),
  store: api<ShopSettings>('default/store'),
  navbar: api<{ navs: NavEntry[] }>('default/navbar'),
  goods: api<GoodsRecord>('default/goods'),
  goods_qrcode: api<{ pic_url: string }>('default/goods-qrcode'),
  comment_list: api<ReviewPage>('default/comment-list'),
  goods_attr_info: api<{ miaosha?: { miaosha_price: Amount; num: Amount } }>('default/goods-attr-info'),
  navigation_bar_color: api<ColorScheme>('default/navigation-bar-color'),
  cat_list: api<{ list: FirstCategory[] }>('default/cat-list'),
  cat_goods: api<GoodsPage<CategoryGoods>>('default/cat-goods'),
  cats: api<CategoryOverview>('default/cats'),
  search: api<GoodsSearch>('default/search'),
  coupon_list: api<{ list: NamedOffer[] }>('default/coupon-list'),
  goods_coupon_list: api<{ list: OfferedCoupon[] }>('default/goods-coupon-list'),
  district: api<DistrictTable>('default/district'),
  new_district: api<ProvinceEntry[]>('default/new-district'),
  return_group_list: api<AttrGroup[]>('default/return-group-list'),
  goods_recommend: api<GoodsPage<RelatedGoods>>('default/goods-recommend'),
  buy_data: api<Purchase, PurchaseAge>('default/buy-data'),
  topic_type: api<{ list: { id: number; name: string }[] }>('default/topic-type'),
  topic_list: api<{ list: PlatformTopic[]; topic_type_name: string }>('default/topic-list'),
  topic: api<PlatformTopicDetail>('default/topic'),
  topic_qrcode: api<{ pic_url: string }>('default/topic-qrcode'),
  upload_image: api<{ url: string }>('default/upload-image'),
  index: api<DecoratedPage>('default/index'),
  template_info: api<DecoratedPage['template_base_info']>('default/template-info'),
  article_detail: api<Article>('default/article-detail'),
  shop_detail: api<StoreDetail>('default/shop-detail'),
  favorite_plugin: api('default/favorite-plugin'),
  plug_comment_list: api<ReviewPage>('default/plug-comment-list'),
  store_street: api<ShopStreet>('default/store-street'),
  res_sale: api<{ token: string }>('default/res-sale'),
  send_code: api('default/send-code'),
  version: api<AppVersion>('default/version'),
  worksQrcode: api<{ url: string }>('default/works-qrcode'),
  worksShortUrl: api<{ content: string }>('default/works-short-url'),
  checkShortUrl: api<{ id: number; topic_type: number }>('default/check-short-url'),
  roll_order: api<{ order: { nickname: string }[]; order_time: number }>('default/roll-order'),
  consult_report: api<{ flag: boolean }>('default/consult-report'),
  guess_like_list: api<LikedPage>('default/guess-like-list'),
  relevant_rules_list: api<{ cat_name: string; list: { id: number | string; title: string }[] }>('default/relevant-rules-list'),
  get_sms_code: api('branch/invitation-code-apply/get-sms-code'),
  invitation_code_apply: api('branch/invitation-code-apply/invitation-code-apply'),
  get_login_url: api<{ login_url: string }>('user/get-login-url'),
  copyright: api<null, { copyright: Copyright }>('user/copyright'),
  check_article: client('diy/check-article'),
  goods_detail: client<ConsultEntry>('customer-service/goods-detail'),
  order_detail: client<ConsultEntry>('customer-service/order-detail'),
  receive: api<null>('page/page/receive'),
  integral_goods_list: api<GoodsPage>('page/page/integral-goods-list'),
  coupon_goods: api<GoodsPage & { cat_list: Category[] }>('default/goods-list'),
  start_img: api<StartScreen>('default/start-erl'),
  giftware: api<GiftGoods>('default/gift-goods'),
  prefecture: api<{ active: ActivityTab[]; list: ListedMarkup[] }>('active/markup/markup-list'),
  addprefec: api('active/markup/edit-cart'),
  delraise: api('active/markup/del-cart'),
  pulldowm: api('fcode/channel/get'),
  subject: api<FCodeTopic>('fcode/subject/get'),
  fcodegood: api<GoodsRecord>('fcode/fcode/goods'),
  channel: api<Channel>('channel/channel/index'),
  loginFlag: api<{ flag: number }>('default/app-login-flag'),
  coupon_pop: api<number>('coupon/pop'),
  guide_check: client<{ show: boolean }>('guide/check'),
  guide_report: client('guide/report'),
  check_time_start: client('diy/check'),
})
