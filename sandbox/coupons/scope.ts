/*
 * Decides whether a coupon counts for a goods. The shop, the kind of coupon and the goods itself
 * are checked first, and only then the narrower rule that the coupon's appoint_type selects.
 */
import type { UserCoupon } from '../../contract/records/coupon'
import { brandFacts } from '../catalogue/brands'
import { isWithin } from '../catalogue/categories'
import type { Goods } from '../catalogue/goods'

type Scope = Pick<
  UserCoupon,
  'mch_id' | 'coupon_type_all' | 'appoint_type' | 'cat_id_list' | 'goods_id_list' | 'brand_id_list' | 'filter_goods_id_list'
>

const TOP_UPS = 2

/**
 * Whole numbers are compared, not text: in 5001,5004 the id 5001 is found, but 500 is not.
 */
const named = (list: string | undefined, id: number) => (list ?? '').split(',').map(Number).includes(id)

/**
 * The keys are the values of appoint_type. A new value needs an entry here, or its coupons cover
 * nothing.
 */
const rules: Record<number, (coupon: Scope, goods: Goods) => boolean> = {
  // One matching category is enough, and goods in a category within it count too.
  1: ({ cat_id_list = [] }, { family }) =>
    Object.values<number>(cat_id_list).some((category) => isWithin(family.category, category)),
  2: ({ goods_id_list }, { id }) => named(goods_id_list, id),
  3: ({ brand_id_list = [] }, { brand }) => brand_id_list.includes(brandFacts(brand).id),
  5: (_, { family }) => !!family.drug,
  6: (_, { family }) => !family.drug,
  // The reverse of rule 2: the list names what is left out, so without a list nothing is.
  7: ({ filter_goods_id_list }, { id }) => !named(filter_goods_id_list, id),
  8: ({ goods_id_list }, { id }) => named(goods_id_list, id),
}

/** Prescription medicines are never reduced, nor is what suppliers send or what was grown. */
export const takesCoupons = ({ supplier, channel, family }: Goods) => !supplier && !channel && !family.grown && family.drug?.mark !== 'rx'

/** Whether a coupon takes part in the price of a goods. */
export function covers(coupon: Scope, goods: Goods): boolean {
  const { mch_id, coupon_type_all, appoint_type } = coupon
  if (mch_id !== goods.shop || coupon_type_all === TOP_UPS || !takesCoupons(goods)) return false
  return appoint_type === null || !!rules[appoint_type]?.(coupon, goods)
}
