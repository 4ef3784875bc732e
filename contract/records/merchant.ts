import type { Amount } from './goods'
import type { Id } from './id'

/** 1 none, 2 accepted with a deposit due, 3 under review, 4 refused. The `code` of `myshop` while no shop is open. */
export type ApplicationState = 1 | 2 | 3 | 4

/** A document that a category asks for: its picture, or until when it holds. */
export interface Certificate {
  type: string
  name: string
  /** The picture's address; of a "deadline" 1 = for good, 2 = until `deadline_date` */
  default: string | number
  deadline_date?: string
}

export interface MerchantCategory {
  id: Id
  mch_cat_name: string
  relation_qualifications_form: Certificate[]
}

export interface FormOption {
  name: string
  is_selected: number
}

interface FormItem<Type extends string> {
  /** Empty for a category that the applicant has added. */
  id: Id
  type: Type
  name: string
  /** 1 = must be answered */
  required: number
  tip?: string
  /** The answer, but for options. */
  default: string | number
}

type PlainItem = FormItem<'text' | 'textarea' | 'time' | 'date' | 'uploadImg'>
export type DeadlineItem = FormItem<'deadline'> & { deadline_date?: string }
export type OptionsItem = FormItem<'radio' | 'checkbox'> & { default_list: FormOption[] }
export type CategoryItem = FormItem<'select'> & {
  default_list: MerchantCategory[]
  /** Place of the chosen category in `default_list`. */
  index?: number | ''
}

/** What the server wants to know of a merchant, and comes back with the answers in it. */
export type MerchantFormItem = PlainItem | DeadlineItem | OptionsItem | CategoryItem

export interface MerchantLevel {
  id: Id
  name: string
}

/** A merchant's own shop, and how it does today. */
export interface MyShop {
  today_order_price: Amount
  today_visit_count: number
  today_order_count: number
  /** Those that nobody has paid yet. */
  today_order_pay_count: number
  mch: { name: string; logo: string }
  /** Where the shop is managed on a computer. */
  pc_url: string
}
