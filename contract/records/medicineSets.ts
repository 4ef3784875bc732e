import type { Amount, ChosenAttr } from './goods'
import type { Id } from './id'

export interface SetGoods {
  id: Id
  name: string
  cover_pic: string
  price: Amount
  /** The goods' line within its set; a checkout knows it by this. */
  parts_join_id: Id
  attr: { attr_list: ChosenAttr[] }
}

/** Medicines that are sold together. */
export interface MedicineSet {
  id: Id
  title: string
  price: Amount
  /** What is saved, in yuan. */
  preferential: Amount
  /** Of its goods' prices; the list's own colour without one. */
  price_text_color?: string
  goods_list: SetGoods[]
}

/** Sets with the look and the way of selling that the shop has chosen for all of them. */
export interface MedicineSets {
  list: MedicineSet[]
  /** One of four themes, from 1 on. */
  color: number | string
  price_text_color: string
  button_color: string
  button_text_color: string
  button_text: string
  /** 0 = the button fills the cart, else it leads to the checkout at once */
  button_click: number | string
}
