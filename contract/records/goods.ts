/** The server sends amounts and some counts as numbers or as their text. */
export type Amount = number | string

interface AttrValue {
  attr_id: number
  attr_name: string
  /** Kept by the app: the value is chosen, or would complete the choice into something sold out. */
  checked?: boolean
  attr_num_0?: boolean
}

export interface AttrGroup {
  attr_group_id: number
  attr_group_name: string
  attr_list: AttrValue[]
}

/** One chosen value, as carts and orders carry it. */
export interface ChosenAttr {
  attr_group_id: number
  attr_id: number
  attr_name: string
}

/** One sellable combination of values, listed in the order of the groups. */
export interface AttrCombination {
  attr_list: ChosenAttr[]
  /** Stock. */
  num: Amount
  price: Amount
  /** Marketing price. */
  discount_price?: Amount
  pic?: string
  /** Price for members of a level. */
  [price: `member${number}`]: Amount | undefined
}

/** What choosing and buying need of a goods, be it the whole record or a list's item. */
export interface BuyableGoods {
  id: number
  name: string
  /** 3 = goods of a supplier */
  type?: number
  /** The selling shop; the platform's own goods have none. */
  mch?: { id: number } | null
  mch_id?: number | string
  /** 0 = physical goods */
  vr_type?: Amount
  /** Most pieces in one order; 0 = no limit. */
  confine_count?: Amount
}

/** A full-reduction activity: from a total of `full_price` on, `type` 1 cuts an amount, others take a rate. */
export interface FullReduction {
  full_id: number
  full_price: Amount
  type: number
  cut_price?: Amount
  /** In tenths: 8 = 80 %. */
  discount?: Amount
}

/** The fields of a goods that decide what it costs whom. */
export interface GoodsPricing {
  min_price: Amount
  min_member_price?: Amount
  marketing_min_price?: Amount
  /** Below 0 for visitors. */
  user_level?: Amount
  is_level?: Amount | boolean
  /** In tenths: 9.5 = 95 %. */
  level_discount?: Amount
  full_data?: FullReduction[] | null
}
