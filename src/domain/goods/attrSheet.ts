import { reactive } from 'vue'
import type { Amount, AttrCombination, AttrGroup, BuyableGoods } from '@contract/records/goods'
import type { Money } from '@/domain/money'

/** What the button in the open sheet asks for. */
export enum SubmitType {
  Cart = 1,
  BuyNow = 2,
  Points = 3,
}

/** An activity and the total that it would leave, cheapest first. */
export interface ReducedTotal {
  id: number
  price: Money
}

/** What a page shows of the cart. */
export interface CartMarks {
  cart_num: number
  /** When something last went into the cart from here, in ms. */
  addCartFlag: number | ''
}

/** Everything that choosing a goods' kind and quantity reads and writes. */
export interface AttrSheet extends CartMarks {
  attr_group: AttrGroup[]
  attr: AttrCombination[]
  /** The chosen combination; empty until there is one. */
  goods_attr_info: Partial<AttrCombination>
  goods_attr_name: string
  check_attr_length: number
  result_price: Amount
  goods_buy_num: Amount
  limit_buy_num: Amount

  showShadow: boolean
  submitType: SubmitType | null
  /** 1 = the ordinary cart, 2 = the add-on zone of the shop `activityMchId` */
  addCartType: number
  activityMchId: number | ''
  /** The goods stand in a store nearby, which keeps a cart of its own. */
  is_o2o: boolean

  goods: Partial<BuyableGoods> & { attr?: string }
  goods_id: number | string
  goods_name: string
  goods_price: Amount
  vr_type: Amount
  isOTC: '非处方药' | '处方药' | ''
  card_secret: string
  is_have_postage: Amount
  f_code_id: number | string

  compute_price: ReducedTotal[]
  member_price: Amount
  member_compute: ReducedTotal[]

  /** The page around a sheet that lives in a block; without one the sheet's own marks are set. */
  page?: CartMarks
}

const emptySheet = (): AttrSheet => ({
  attr_group: [],
  attr: [],
  goods_attr_info: {},
  goods_attr_name: '',
  check_attr_length: 0,
  result_price: '',
  goods_buy_num: 1,
  limit_buy_num: '',
  showShadow: false,
  submitType: null,
  addCartType: 1,
  activityMchId: '',
  is_o2o: false,
  goods: {},
  goods_id: '',
  goods_name: '',
  goods_price: '',
  vr_type: 0,
  isOTC: '',
  card_secret: '',
  is_have_postage: '',
  f_code_id: '',
  compute_price: [],
  member_price: '',
  member_compute: [],
  cart_num: 0,
  addCartFlag: '',
})

/** One record for the sheet and whoever holds it. A holder may bring fields of its own along. */
export const createAttrSheet = <Own extends object>(fields: Partial<AttrSheet> & Own = {} as Own) =>
  reactive({ ...emptySheet(), ...fields }) as AttrSheet & Own
