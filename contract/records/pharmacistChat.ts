import type { Amount, ChosenAttr } from './goods'

/** Values of `chat_type`. */
export const ChatKind = {
  Text: 1,
  /** Notices: the conversation began, ended, was handed over. */
  Began: 2,
  Ended: 3,
  HandedOver: 4,
  Goods: 5,
  Pictures: 6,
  Order: 8,
  SelfTest: 11,
} as const

export interface ChatPharmacist {
  id: number
  name: string
  avatar_url: string
}

/** Goods as the user asks about them. */
export interface ChatGoods {
  id: number
  name: string
  cover_pic: string
  price: Amount
}

export interface RecommendedGoods extends ChatGoods {
  /** Stock. */
  goods_num: Amount
  attr: ChosenAttr[]
  mch_id: number
  take: { take_dose: string; take_frequence: string; take_direction: string }
}

/** Which table of the shop an order stands in. */
type OrderTable = 'order' | 'ms_order' | 'pt_order' | 'integral_order'

export interface OrderCard {
  id: number
  order_num: string
  /** 0 awaits payment, 1 shipment, 2 receipt, 4 after-sale. */
  status: number
  add_time: string
  from_table: OrderTable | ''
  /** 2 marks a bargain among those of "order". */
  type?: number
  goods?: { goods_id: number; goods_name: string; one_total_price: Amount; num: Amount; pic: string }
}

export interface TestCard {
  main_symptom: string
  primary_symptom: string
  symptom: string
}

/** A message of either side; its own side's content is set, the other's empty. */
export interface ChatRecord {
  id: number
  chat_type: number
  user_content: string | ChatGoods[] | string[] | OrderCard[] | TestCard[]
  pharmacist_content: string | RecommendedGoods[] | string[]
  pharmacist: ChatPharmacist | null
  /** Text of a notice. */
  message_data: string
  /** In seconds; notices have none. */
  addtime?: number
  /** The same as a label. */
  add_time: string
  cart_buy_btn_show: 0 | 1
}

/** An order that the user may ask about. */
export interface ConsultedOrder {
  id: number
  order_no: string
  order_num: string
  status: number
  addtime: string
  from_table: OrderTable
  type: number
  goods_list: {
    goods_id: number
    goods_name: string
    total_price: Amount
    num: number
    pic: string
    /** JSON text of the chosen values. */
    attr: string
  }[]
}
