/*
 * Offers a shop's coupons with a text on where they apply, and pages through popular goods on
 * sale.
 */
import type { ShopCoupon } from '../../contract/records/cart'
import { api } from '../api'
import { goodsOnSale } from '../catalogue/aisles'
import { categoryTree } from '../catalogue/categories'
import { listed } from '../catalogue/listings'
import { offersOf, type Offer } from '../coupons/offers'
import { offered } from '../coupons/taking'
import { pageOf } from '../paging'
import { serve } from '../serve'

/**
 * Category numbers count from 1 in the order of the tree's keys, so 1 takes the key at index 0.
 */
const limitsOf = ({ cat_id_list }: Offer) =>
  cat_id_list
    ? Object.values<number>(cat_id_list)
        .map((category) => Object.keys(categoryTree)[category - 1])
        .join('、')
    : '全店商品，处方药除外'

/** What the cart offers beside its lines. */
export const suggestions = [
  serve(api.cart.mch_coupon_list, (call) => ({
    list: offersOf(call.query.number('mch_id')).map((offer): ShopCoupon => ({
      ...offered(call, offer),
      limits: limitsOf(offer),
    })),
  })),
  serve(api.cart.switch_recommanded, () => ({ flag: true })),
  serve(api.cart.goods_hot, (call) => {
    // Leaves out what the cart refuses or restricts: goods with a negotiable price and
    // prescription drugs.
    const goods = goodsOnSale(call.world).filter(({ negotiable, family }) => !negotiable && family.drug?.mark !== 'rx')
    const popular = goods.toSorted((one, other) => other.sales - one.sales)
    // A page holds 10 goods unless asked otherwise, and at most 50: a limit of 200 becomes 50.
    const { list, page_count } = pageOf(popular, call.query, Math.min(50, call.query.number('limit', 10)))
    return { list: list.map((one) => listed(call, one)), page_count }
  }),
]
