import type { HotZoneSettings } from './decoratedBlocks'
import type { Amount } from './goods'
import type { QuickBuyGoods } from './goodsLists'
import type { GoodsLabels } from './goodsRecord'
import type { JumpLink } from './jumpLink'
import type { UserProfile } from './userInfo'

type Flag = number | string

/** The user with what his centre tells beside his profile. */
export interface CentreUser extends UserProfile {
  /** 0 for an ordinary member. */
  level: number
  level_name: string
  level_img: string
  /** Points. */
  integral: number
  money: Amount
  user_coupon_coun: number
  gift_card_amount: Amount
  /** 1 = he owns digital collectables. */
  is_have_collection?: Flag
}

interface IconText {
  icon: string
  text: string
}

interface WalletEntry {
  url: string
  text: string
  subtitle: string
}

/** An entry of a row of icons. `open_type` also knows "contact", "tel" and "doctor_modal". */
export interface MenuEntry extends JumpLink {
  /** "fenxiao" leads to distribution, "quickorder" is never shown. */
  id: string
  name: string
  /** Label of the distribution entry for those who do not promote yet. */
  name_1?: string
  icon: string
}

export interface ChannelCard extends JumpLink, IconText {
  url: string
  /** Below the title. */
  pic_url: string
}

/** Zones are measured in 244 units across the picture. */
export interface MemberMap extends Pick<HotZoneSettings, 'img_height' | 'list'> {
  user_center_bg: string
}

export interface AdSlide extends JumpLink {
  pic_url: string
}

/** A promoter's page, on the hosted site. */
export interface PromoterFunction {
  icon: string
  name: string
  url: string
}

/** What the server lets the user's own tab show. Blocks without a record or a flag are left out. */
export interface UserCentre {
  user_info: CentreUser
  /** Arrangement of the profile: 0, 1 or 2. */
  style?: { top: number } | null
  /** Lies over the header's colour. */
  user_top_bg?: string
  is_user_level?: Flag
  is_follow_fans?: Flag
  user_attention_num?: number
  fans_num?: number
  is_creative_center?: Flag
  /** 1 = visitors see the way to the writing centre, too. */
  is_health?: Flag

  user_advertising_space?: MemberMap

  is_collection?: Flag
  collection?: Record<'status_0' | 'status_1' | 'status_2', IconText & { url: string }>
  pro_coll?: number
  attention_store?: number
  search_record?: number

  setting: { is_order: Flag }
  orders: Record<'status_0' | 'status_1' | 'status_2' | 'status_4' | 'status_5', IconText>
  order_count: Record<'status_0' | 'status_1' | 'status_2' | 'status_4' | 'status_5', number>

  ad_space?: { img_height: number; list?: AdSlide[] }

  is_show_promotion?: Flag
  is_distributor?: Flag
  promoter_type?: number
  distributor_wallet?: { totalAmount: Amount; todayOrderAmount: Amount; usableBalance: Amount }
  distributor?: PromoterFunction[]

  wallet: { is_wallet: Flag; is_marketing: Flag; is_menu: Flag }
  /** Points, balance, coupons and gift card. */
  wallets: Partial<Record<'status_0' | 'status_1' | 'status_2' | 'status_3', WalletEntry>>
  marketing: MenuEntry[]
  menus: MenuEntry[]

  jh_channel?: ChannelCard[]
  internal_service_list?: ChannelCard[]
  is_internal_service?: Flag
  user_is_employee?: Flag

  copyright?: { phone: string } | null
}

export interface RecommendedGoods extends QuickBuyGoods, GoodsLabels {
  /** Tells it from the works beside it. */
  type: 1
  pic_url: string
  sales: number
}

export interface RecommendedWork {
  type: 2
  id: number
  cover_image: string
  title: string
  author_name: string
  give_num: Amount
  /** "0" for an article. */
  have_video: string
}

export type RecommendedItem = RecommendedGoods | RecommendedWork
