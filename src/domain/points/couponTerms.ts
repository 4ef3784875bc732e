import type { Amount } from '@contract/records/goods'

/** From which spending on a coupon counts, in whole yuan. */
export function couponTerms(min_price: Amount, ending: '可用' | '使用') {
  const from = Math.trunc(Number(min_price))
  return from > 0 ? `满${from}${ending}` : '无门槛'
}
