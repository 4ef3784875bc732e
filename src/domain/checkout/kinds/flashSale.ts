/*
 * Describes how a flash sale is previewed, submitted and paid. The preview goes through
 * `askPromotion`, which turns the answer into the shop's format with the help of `pricing`, and
 * the order form extends `promotionRequest`. The coupon comes from two places: the preview sends
 * the buyer's wish from `settlement`, the submit sends what stands in `goods_list`.
 */
import { multiply, parseYuan } from '@/domain/money'
import { promotionKinds, promotionLink } from '@/domain/promotions/kinds'
import { apiTable } from '@/domain/server/apiTable'
import { redirectTo } from '@/platform/pages'
import { isSet } from '@/utils/flags'
import type { Checkout } from '../checkout'
import type { CheckoutKind } from './kind'
import type { PromotionPricing } from './promotionPreview'
import { askPromotion, deliveryCode, promotionRequest } from './promotionRequest'

const ORDERS = promotionLink('miaosha', 'order')

const pricing: PromotionPricing = {
  // The member price sits on the preview, not on the line. With `is_level` set, a `level_price` of
  // 8.00 and 3 pieces add 24.00, whatever `price` says.
  lineTotal: ({ price, num }, { is_level, level_price }) => multiply(parseYuan(isSet(is_level) ? level_price : price), num),
  memberPrice: (_, { is_level, level_price = '' }) =>
    isSet(is_level) ? { origin_sum_price: level_price, price_name: '会员:' } : undefined,
}

/** 0 = expressly none; missing = the server takes the best one. */
function chosenCoupon({ settlement: [group] }: Checkout) {
  const coupon = group?.picker_coupon
  return coupon === '' ? 0 : coupon?.id
}

export const flashCheckout: CheckoutKind = {
  name: 'flash',
  isPromotion: true,
  async askPreview(checkout) {
    const fields = { user_coupon_id: chosenCoupon(checkout), offline: deliveryCode(checkout) }
    const answer = await askPromotion(checkout, apiTable.miaosha.submit_preview, pricing, fields)
    // How many points can be used depends on the freight, too.
    return { ...answer, pricesDelivery: false }
  },
  // The coupon is the one that `mergeParts` took from the priced answer, so the order matches the
  // total on display. An empty text or a missing part sends 0. Points are answered with 1 or 2,
  // not with 1 or 0.
  submit: (checkout) => ({
    endpoint: apiTable.miaosha.submit,
    form: {
      ...promotionRequest(checkout),
      user_coupon_id: (checkout.goods_list[0]?.picker_coupon || undefined)?.id ?? 0,
      use_integral: isSet(checkout.integral_status) ? 1 : 2,
    },
  }),
  orders: { page: ORDERS, list: apiTable.miaosha.order_list },
  payment: {
    endpoints: apiTable.miaosha,
    event: { type: 3, title: '整点秒杀', goods_type: promotionKinds.miaosha.goodsType },
  },
  paid: () => redirectTo(ORDERS),
}
