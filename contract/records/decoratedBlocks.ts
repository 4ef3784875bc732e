import type { Amount } from './goods'
import type { GoodsCard, LikedEntry } from './goodsLists'
import type { Id } from './id'
import type { JumpLink } from './jumpLink'
import type { MedicineSets } from './medicineSets'
import type { OfferedCoupon } from './offeredCoupon'
import type { PromotionGoods } from './promotionGoods'
import type { StoreCard } from './store'
import type { VideoClass } from './videoClass'

// Lengths are in rpx unless told otherwise, and switches are 1 for on.

export interface LinkedPicture extends JumpLink {
  pic_url: string
  /** Names the picture in statistics. */
  face_id?: number
}

export interface LineSettings {
  height: number
  backgroundColor: string
}

export interface BannerSettings {
  /** 1 = over the full width, 2 = cards with their neighbours in sight */
  style: number
  height: number
  /** 1 = pictures fill their frame */
  fill: number
  /** Space above and below, in px. */
  interval: number
  banner_list: (Omit<LinkedPicture, 'url'> & { page_url: string })[]
}

export interface RubikCell extends LinkedPicture {
  new_width: number
  new_height: number
  new_left: number
  new_top: number
  /** Ready-made lengths that go before `new_left` and `new_top`. */
  n_left?: string
  n_top?: string
  /** Gives a row its height, together with the picture's shape. */
  width?: number
  /** Several pictures take turns in the cell. */
  image_list?: LinkedPicture[]
}

/** A picture grid. */
export interface RubikSettings {
  /** 0 = cells in a row, else each at its own place */
  style: number
  list: RubikCell[]
  space: number
  new_minHeight: number
  interval: number
}

/** One picture with places to tap on, measured in 375 units across and `img_height` down. */
export interface HotZoneSettings {
  pic_url: string
  pic_width: number
  pic_height: number
  img_height: number
  interval: number
  list: (JumpLink & { left: number; top: number; width: number; height: number; face_id?: number })[]
}

export interface SearchSettings {
  /** Shown until there are hot words. */
  text: string
  textPosition: string
  color: string
  backgroundColor: string
  borderRadius: number
  searchColor: string
  /** 0 = a row of hot words below the box */
  hotSearch: number
  /** 0 = the search page shows health topics */
  healthTopic: number
}

export interface GoodsBlockCategory {
  /** Empty = `cat_name` stands for it. */
  name: string
  cat_name: string
  goods_list: GoodsCard[]
}

export interface GoodsSettings {
  list: GoodsBlockCategory[]
  interval: number
  is_cat: number
  /** Tabs stand 0 = on top, 1 = at the left. */
  cat_position: number
  /** 0 = tabs of one line, else of two */
  cat_style: number
  /** 0 large cards, 1 rows, 2 two columns, 3 three columns, 4 a strip, 5 a carousel, 6 a carousel of three */
  list_style: number
  /** 0 plain, 1 framed, 2 centred, 3 framed and centred */
  style: number
  /** Shape of large pictures: 0 square, 1 3:2, 2 2:1 */
  per: number
  fill: number
  mark: number
  mark_url: string
  name: number
  price: number
  all_sales: number
  buy: number
  /** 0 and 1 an icon, 2 to 5 a text */
  buy_list: number
  buy_content: string
}

export interface NavIcon extends JumpLink {
  name: string
  pic_url: string
}

/** A strip of icons. */
export interface NavSettings {
  /** Pages side by side. */
  nav_list: NavIcon[][]
  /** Icons in a row. */
  count: number
  /** Rows. */
  col: number
  backgroundColor: string
  interval: number
}

export interface TopicCard {
  id: number
  /** 0 = a row, else a large card */
  layout: number
  cover_pic: string
  title: string
  desc: string
  read_count: number
}

export interface TopicSettings {
  list: { name: string; goods_list: TopicCard[] }[]
  /** Without a first logo there is no ticker. */
  logo_1: string
  logo_2: string
  /** Which logo to show. */
  count: number
  /** Pages of the ticker. */
  topic_list: { title: string }[][]
  heated: string
  interval: number
}

export interface NoticeSettings {
  name: string
  content: string
  icon: string
  color: string
  bg_color: string
  interval: number
}

export interface TitleSettings {
  title: string
  /** Smaller, beside or below the title; may be empty. */
  subtitle: string
  position: 'left' | 'center'
  color: string
  backgroundColor: string
  interval: number
}

export interface LinkEntry extends JumpLink {
  name: string
  /** At the end of the row; may be empty. */
  desc: string
  pic_url: string
}

/** The settings that further pages of likes are asked with. */
interface LikeSettings {
  /** 1 = holds goods */
  goods_show: number
  /** 1 = holds health works */
  health_show: number
  /** Entries on a page. */
  show_count: number
  /** Most entries altogether. */
  count: number
}

export interface GuessLikeSettings extends LikeSettings {
  title_show: number
  title: string
  position: string
  /** The first page. */
  list: LikedEntry[]
  is_page_more: number
  /** Entries on all pages together. */
  total: number
}

export interface FloatingBallSettings extends JumpLink {
  icon: string
}

export interface CouponSettings {
  coupon_list: OfferedCoupon[]
  /** 1 cards, 2 a pair, 3 three, else a row to scroll */
  style: number
  coupon_bg: string
  received_bg: string
  bg: string
  color: string
  interval: number
}

export interface CountdownSettings extends JumpLink {
  pic_url: string
  pic_url_1: string
  /** Seconds left when the page was served; 0 once it has begun or ended. */
  start_time: number
  end_time: number
}

/** How a bar of names looks. */
export interface NameBarSettings {
  /** 1 underlined names, 2 cells, 3 pills, 4 chips */
  selected_style: number
  background_default_color: string
  /** Of the chosen name, or of the line below it. */
  background_selected_color: string
  text_default_color: string
  text_selected_color: string
}

/** Tabs that each stand for a further decorated page. */
export interface PageTabsSettings extends NameBarSettings {
  list: PageTab[]
}

export interface PageTab {
  name: string
  template_id: number
}

/** Leads to sections of its own page. */
export interface LiftSettings extends NameBarSettings {
  list: LiftEntry[]
}

export interface LiftEntry {
  name: string
  /** The `type_id` of the section. */
  position_type_id: Id
}

/** Pictures that lie above the page when it opens. */
export interface PopupSettings {
  /** 1 = shows when the page loads */
  status: number | string
  /** 0 = may be drawn */
  show: number | string
  list: LinkedPicture[]
}

export interface SlipGoods extends JumpLink {
  pic_url: string
  title: string
  price: Amount
  all_sales: Amount
  goods_id: Id
}

export interface SlipPicture extends JumpLink {
  pic_url: string
  page_url: string
}

export interface SlipWork extends JumpLink {
  pic_url: string
  title: string
  avatar_url: string
  username: string
}

/** A row to scroll sideways, below a heading that may lead further. */
export interface SideslipSettings extends JumpLink {
  interval: number
  bg_color: string
  title: string
  subtitle: string
  more_select: number
  more_text: string
  page_url: string
  /** 1 goods, 2 pictures, 3 works */
  type: number
  list: (SlipGoods | SlipPicture | SlipWork)[]
}

export interface MarketingEntry {
  title: string
  title_color: string
  label_show: number
  label_content: string
  /** 0 outlined, 1 filled */
  label_style: number
  label_img_show: number
  label_img_url: string
  subtitle: string
  subtitle_color: string
  /** 1 = beside the title, else below it */
  subtitle_position: number
  pic_list: LinkedPicture[]
}

/** Groups of pictures that each lead somewhere. */
export interface MarketingSettings {
  /** 0 = two groups in a row; 1 to 4 = one, with so many pictures over its width */
  list_style: number
  subtitle_show: number
  list: MarketingEntry[]
}

export interface Merchant {
  mch_id: Id
  logo: string
  name: string
  score: Amount
  goods_count: number
  goods_list?: { pic_url: string; price_content: string; page_url: string }[]
}

export interface MerchantsSettings {
  interval: number
  /** 1 = a list with some goods of each, else pages of two */
  is_goods: number
  list: Merchant[]
}

/** Physical stores; the switches tell what to show of each. */
export interface StoresSettings {
  interval: number
  name: number
  score: number
  address: number
  mobile: number
  list: StoreCard[]
}

/** A film behind its cover. */
export interface VideoSettings {
  url: string
  pic_url: string
  interval: number
}

export interface VideoClassSettings {
  list: VideoClass[]
  /** 1 = a tab for each state */
  is_cat: number | string
  interval: number
}

/** A picture that asks for a code; its block carries the `invite_code_id`. */
export interface InviteCodeSettings {
  image: string
  name: string
  interval: number
  /** The division that applications go to. */
  apply_ascription: Id
}

export interface MedicationSettings extends MedicineSets {
  title: string
  /** Sets altogether, and among them those shown here. */
  list_count: number | string
  count: number | string
  interval: number
}

/** Goods of a flash sale, of group buying or to bargain for. */
export interface PromotionSettings {
  /** Only the first entry shows. */
  list: { goods_list: PromotionGoods[] }[]
  /** 0 = pages of four, 1 = rows of four, 2 = a large card for each goods of a flash sale */
  list_style: number | string
  mark: number | string
  mark_url: string
}

/** The settings of each type of block. */
export interface BlockSettings {
  line: LineSettings
  banner: BannerSettings
  rubik: RubikSettings
  hotZone: HotZoneSettings
  search: SearchSettings
  goods: GoodsSettings
  nav: NavSettings
  topic: TopicSettings
  notice: NoticeSettings
  titleBlock: TitleSettings
  link: LinkEntry[]
  guessLike: GuessLikeSettings
  floatingBall: FloatingBallSettings
  coupon: CouponSettings
  time: CountdownSettings
  lift: LiftSettings
  modal: PopupSettings
  nav_switch: PageTabsSettings
  sideslip: SideslipSettings
  marketing: MarketingSettings
  mch: MerchantsSettings
  shop: StoresSettings
  miaosha: PromotionSettings
  pintuan: PromotionSettings
  bargain: PromotionSettings
  video: VideoSettings
  videoClass: VideoClassSettings
  inviteCode: InviteCodeSettings
  medication: MedicationSettings
}

export type BlockType = keyof BlockSettings

/** A block of a known type. What arrives may also be of types that this app does not know. */
export type KnownBlock = { [Type in BlockType]: { type: Type; type_id: Id; param: BlockSettings[Type] } }[BlockType]
