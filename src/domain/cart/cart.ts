import type { CartLine, CartList, CartShop, CartTotals, PriceDetails } from '@contract/records/cart'
import type { Amount } from '@contract/records/goods'
import type { Id } from '@contract/records/id'
import { reactive } from 'vue'
import { isSet } from '@/utils/flags'
import { createLineSaves } from './lineSaves'

/** One shop's lines with its offers; the brand's own shop has the id 0 and comes first. */
export interface CartGroup extends CartShop {
  mch_id: Id
  name: string
  logo: string
}

export interface CalculateInfo extends CartTotals {
  calculate: { label: string; amount: Amount }[]
}

export interface Cart {
  /** The login that it belongs to; empty for visitors. */
  access_token: string
  groups: CartGroup[]
  /** Missing as long as nobody has told what the chosen lines come to. */
  calculateInfo: CalculateInfo | undefined
  /** The lines have changed since, and the new total is on its way. */
  isPricing: boolean
  /** A list has arrived since the login. */
  data_type: boolean
  /** When it arrived, by the phone's clock. */
  toldAt: number
  hasFailed: boolean
  isManage: boolean
  /** Lines whose quantity is being changed. */
  steppers: Set<Id>
  /** Lines that show their gifts one by one. */
  unfoldedGifts: Set<Id>
  submitFlag: boolean
  /** What the server wants to read on the platform's own lines beside what it has sent. */
  readonly ownLineFields: Pick<CartLine, 'mch_id'>
  readonly saves: ReturnType<typeof createLineSaves>
}

export const createCart = (access_token = '', ownLineFields: Cart['ownLineFields'] = {}): Cart =>
  reactive({
    access_token,
    groups: [],
    calculateInfo: undefined,
    isPricing: false,
    data_type: false,
    toldAt: 0,
    hasFailed: false,
    isManage: false,
    steppers: new Set<Id>(),
    unfoldedGifts: new Set<Id>(),
    submitFlag: false,
    ownLineFields,
    saves: createLineSaves(),
  })

const PLATFORM_NAME = '霁禾官方大药房'

export function takeCartList(cart: Cart, data: CartList) {
  const { mch_list, plat_logo, list } = data
  const lines = list.map((line) => ({ ...line, ...cart.ownLineFields }))
  const own: CartGroup = { ...shopOf(data), list: lines, mch_id: 0, name: PLATFORM_NAME, logo: plat_logo }
  cart.groups = [own, ...mch_list.map((store) => ({ ...store, mch_id: store.id }))]
  cart.calculateInfo = calculateInfoOf(data, data.calculate)
  cart.isPricing = false
  cart.steppers.clear()
  cart.data_type = true
  cart.toldAt = Date.now()
  if (!linesOf(cart).length) cart.isManage = false
}

const shopOf = (data: CartShop) => ({
  coupon_is_show: data.coupon_is_show,
  full_activity_name: data.full_activity_name,
  full_activity_discount_name: data.full_activity_discount_name,
  markup_activity_name: data.markup_activity_name,
  markup_list: data.markup_list,
  add_markup: data.add_markup,
  mch_discount_sum_price: data.mch_discount_sum_price,
})

export const calculateInfoOf = (totals: CartTotals, details: PriceDetails): CalculateInfo => ({
  sum_price: totals.sum_price,
  sum_discount_price: totals.sum_discount_price,
  goods_total_price: totals.goods_total_price,
  calculate: details.flatMap((record) => Object.entries(record).map(([label, amount]) => ({ label, amount }))),
})

export const linesOf = ({ groups }: Cart): CartLine[] => groups.flatMap((group) => group.list)

export function whyInvalid(line: CartLine) {
  if (!isSet(line.status) || isSet(line.goods_is_del)) return '失效'
  return line.disabled ? '无货' : ''
}

const isValid = (line: CartLine) => !whyInvalid(line)

/** Where something can be bought, what cannot does not count. */
export function isChecked(lines: CartLine[]) {
  const valid = lines.filter(isValid)
  const counting = valid.length ? valid : lines
  return counting.length > 0 && counting.every((line) => isSet(line.checked))
}

/** Lines above their stock are left out of the price. */
export const countsForPrice = (line: CartLine) =>
  isSet(line.checked) && isSet(line.status) && Number(line.num) <= Number(line.max_num)

export const countsForSettlement = (line: CartLine) => isSet(line.checked) && isValid(line)

/** Set meals are sold by the brand's own shop only. */
export const lineTags = (line: CartLine, mch_id: Id) => {
  if (Number(mch_id) !== 0) return line.full_name ? ['满减'] : []
  const tags = line.parts_id > 0 ? ['套餐'] : []
  return line.full_name && Number(line.parts_id) !== 0 ? [...tags, '满减'] : tags
}
