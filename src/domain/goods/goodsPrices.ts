import type { AttrCombination, FullReduction, GoodsPricing } from '@contract/records/goods'
import { formatMoney, multiply, parseYuan, type Money } from '@/domain/money'
import type { AttrSheet, ReducedTotal } from './attrSheet'

/** What the goods page adds to its sheet. All totals are yuan with two decimals. */
export interface GoodsPrices {
  result_price: string
  member_price: string
  /** Empty when the chosen combination has no marketing price. */
  marketing_price: string
  compute_price: ReducedTotal[]
  member_compute: ReducedTotal[]
  /** Which lower price stands above the ordinary one; at most one of the two. */
  showMember: boolean
  showMarket: boolean
}

export const noPrices = (): GoodsPrices => ({
  result_price: '',
  member_price: '',
  marketing_price: '',
  compute_price: [],
  member_compute: [],
  showMember: false,
  showMarket: false,
})

/** Works the prices out anew after a choice or a change of quantity. */
export function discounts(sheet: AttrSheet & GoodsPrices, goods: GoodsPricing) {
  const { goods_attr_info: chosen, goods_buy_num } = sheet
  const quantity = Number(goods_buy_num)
  const result = multiply(parseYuan(chosen.price) || parseYuan(goods.min_price), quantity)
  const member = multiply(memberPrice(goods, chosen), quantity)
  const marketing = multiply(parseYuan(chosen.discount_price), quantity)

  sheet.compute_price = reducedTotals(goods.full_data, result)
  sheet.member_compute = reducedTotals(goods.full_data, member)
  sheet.result_price = formatMoney(result)
  sheet.member_price = formatMoney(member)
  sheet.marketing_price = chosen.discount_price ? formatMoney(marketing) : ''

  const lowest = Math.min(...[result, marketing, member].filter((total) => total))
  if (lowest === Infinity) return
  sheet.showMarket = lowest === marketing && lowest !== result
  sheet.showMember = lowest === member && lowest !== result && lowest !== marketing
}

function memberPrice(goods: GoodsPricing, chosen: Partial<AttrCombination>): Money {
  const level = Number(goods.user_level)
  if (!(level > -1) || !Number(goods.is_level)) return 0
  const own = chosen[`member${level}`]
  if (own) return parseYuan(own)
  return chosen.price ? multiply(parseYuan(chosen.price), Number(goods.level_discount) / 10) : parseYuan(goods.min_price)
}

/** Only decides which activity the order uses; the shown totals stay as they are. */
const reducedTotals = (activities: GoodsPricing['full_data'], total: Money): ReducedTotal[] =>
  (activities ?? [])
    .filter((activity) => parseYuan(activity.full_price) <= total)
    .map((activity) => ({ id: activity.full_id, price: reduce(activity, total) }))
    .sort((one, other) => one.price - other.price)

const reduce = ({ type, cut_price, discount }: FullReduction, total: Money) =>
  Number(type) === 1 ? total - parseYuan(cut_price) : multiply(total, Number(discount) / 10)

/** Which kind of price the goods' lowest one is. */
export function priceLabels({ min_price, min_member_price, marketing_min_price }: GoodsPricing) {
  const ismarketing_price = !!marketing_min_price && Number(marketing_min_price) === Number(min_price)
  return { ismarketing_price, ismember_price: !ismarketing_price && Number(min_member_price) === Number(min_price) }
}
