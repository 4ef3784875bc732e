import type { UserCoupon } from '@contract/records/coupon'
import type { Amount } from '@contract/records/goods'

/** By `appoint_type`; the first of each pair follows a shop's name, the second stands for the platform. */
const scopes: Record<string, [string, string]> = {
  null: [' （部分商品可用）', '平台自营店铺使用（部分商品可用）'],
  1: [' 指定分类可用', '平台自营店铺 指定分类可用'],
  2: [' 指定商品可用', '平台自营店铺 指定商品可用'],
  3: [' 指定品牌可用', '平台自营店铺 指定品牌可用'],
  4: [' 指定部门可用', '平台自营店铺 指定部门可用'],
  5: [' 指定药品可用', '平台自营店铺 指定药品可用'],
  6: [' 指定非药品可用', '平台自营店铺 指定非药品可用'],
  7: ['（部分商品除外）', '平台自营店铺使用（部分商品除外）'],
  8: [' 指定商品可用', '平台自营店铺 指定商品可用'],
}

export type ScopedCoupon = Pick<UserCoupon, 'coupon_type_all' | 'mch_id' | 'mch_name' | 'appoint_type'>

/** What a coupon is good for, in one line; empty when the app does not know its kind. */
export function scopeText({ coupon_type_all, mch_id, mch_name, appoint_type }: ScopedCoupon) {
  if (Number(coupon_type_all) === 2) return '仅话费充值可用'
  const scope = scopes[String(appoint_type ?? null)]
  if (!scope) return ''
  return Number(mch_id) === 0 ? scope[1] : mch_name + scope[0]
}

/** From which amount on a coupon counts. */
export function thresholdText(min_price: Amount) {
  if (Number(min_price) > 0) return `满${min_price}使用`
  return String(min_price) === '0.00' ? '无门槛使用' : ''
}
