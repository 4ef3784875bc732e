import type { GoodsGift } from './giftGoods'
import type { Amount, AttrGroup, BuyableGoods, ChosenAttr, GoodsPricing } from './goods'

/** Signs before a goods' name and beside its price. */
export interface GoodsLabels {
  /** The name of its lower price; empty when there is none. */
  marketing_price_label: string
  /** "1" = `goods_name_label` is a text, "2" = a picture's address */
  goods_name_label_type: string
  goods_name_label: string
}

export interface GoodsShop {
  id: number
  name: string
  logo: string
}

/** The facts of a medicine's instructions; what is not known is empty. */
export interface DrugFacts {
  medicine_name: string
  functional_indications: string
  take_direction: string
  take_frequence: string
  take_dose: string
  taboo: string
  adverse_reactions: string
  validity_period: string
  component: string
  specification: string
  form_type: string
  approval_no: string
  registration_number: string
  listing_permit_holder: string
  manufacturer: string
  /** HTML */
  tips: string
}

/** Several goods at one price. */
export interface GoodsPackage {
  goods_parts_id: number
  title: string
  price: Amount
  goods_join: {
    goods_id: number
    name: string
    cover_pic: string
    attr: { attr_list: ChosenAttr[] }
  }[]
}

/** An invitation into a chat group about the goods. */
export interface GroupEntry {
  button_copywriting: string
  enter_group_copywriting: string
  group_qrcode: string
}

/** Everything that the goods page shows. */
export interface GoodsRecord extends BuyableGoods, GoodsPricing, GoodsLabels, DrugFacts {
  subtitle: string
  cover_pic: string
  pic_list: { pic_url: string }[]
  video_url: string
  /** HTML */
  detail: string
  sales: number
  cat_id: number
  brand_id: number
  brand_name: string
  original_price: Amount
  price: Amount
  /** What a promoter earns by it; 0 for everybody else. */
  share_profit_money: Amount
  /** JSON text of the combinations. */
  attr: string
  attr_group_list: AttrGroup[]
  /** 1 = only on prescription */
  is_recipe: number
  is_drug: number
  /** 1 = the price is agreed in a talk, and nothing can be put into the cart */
  is_negotiable: number
  /** 1 = sold to holders of an F-code only, and never by way of the cart */
  is_f_goods?: Amount
  /** 1 = buying it earns a coupon for a phone top-up */
  is_recharge_coupon: number
  mch: GoodsShop | null
  /** How the viewer promotes: 0 not at all, 1 or 2. */
  promoter_type: number
  /** Names the viewer as promoter in links that he shares, and is good for nothing else. Empty for everybody else. */
  distribution_token: string
  marketing_activity_name: string
  marketing_activity_link: string
  /** 1 = shows a card that leads to a doctor, by `to_link` or as a mini program. */
  goods_detail_is_open: number
  page_name: string
  appId: string
  path: string
  to_link: string
  postage_rules_name: string
  is_favorite: number
  goods_parts?: GoodsPackage[] | null
  /** Short promises. */
  service_list: string[]
  gift_data: GoodsGift[]
  group_config: GroupEntry | null
}

/** Whom to ask about goods. Without an address the app has a page of its own. */
export interface ConsultEntry {
  url: string
  icon: string
  copywriting: string
}
