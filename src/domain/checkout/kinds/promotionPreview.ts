/*
 * Converts the answer of a promotion's server into the `SubmitPreview` that the shop's own server
 * would give, so the checkout can treat both alike. The caller passes the promotion's way of
 * pricing and the buyer's wish for pickup. Goods, reductions, freight and points are summed here,
 * in that order, and the results fill the various totals. What promotions do not offer, such as
 * gift cards, is filled with zeros and empty lists.
 */
import type { CheckoutGroup, CheckoutLine, SubmitPreview } from '@contract/records/checkout'
import { onlineCodes, PaymentCode } from '@contract/records/payment'
import type { PromotionLine, PromotionPreview } from '@contract/records/promotionPreview'
import { formatMoney, parseYuan, type Money } from '@/domain/money'
import { readPayTypes } from '@/domain/payment/payTypes'
import { isSet } from '@/utils/flags'

/** The promotion's goods are never free. */
const LEAST: Money = parseYuan('0.01')

const PICKUP_ONLY = 2

/**
 * What differs between promotions when prices are worked out. Both functions get the line and the
 * whole preview, since the member price may stand in either.
 */
export interface PromotionPricing {
  /** What a line adds to the sum. */
  lineTotal: (line: PromotionLine, preview: PromotionPreview) => Money
  /** The buyer's price as a member, where he has one. */
  memberPrice: (line: PromotionLine, preview: PromotionPreview) => Pick<CheckoutLine, 'origin_sum_price' | 'price_name'> | undefined
}

/** What a promotion's server answers, as the checkout of one shop. */
export function checkoutPreview(
  preview: PromotionPreview,
  { lineTotal, memberPrice }: PromotionPricing,
  { wantsPickup, isLeader }: { wantsPickup: boolean; isLeader: boolean },
): SubmitPreview {
  const { list, address, integral, user_info } = preview
  // 2 forces pickup, and 0 or a missing value leaves it to the buyer. With any other value the
  // goods are delivered, even if he wished for pickup.
  const isPickup = Number(preview.send_type) === PICKUP_ONLY || (!Number(preview.send_type) && wantsPickup)
  const coupon = preview.coupon_list?.find(({ is_select }) => isSet(is_select))
  const goods = list.reduce((sum, line) => sum + lineTotal(line, preview), 0) - parseYuan(preview.colonel) - parseYuan(coupon?.sub_price)
  // The least amount applies to the goods before freight is added. Goods of 5.00 with a coupon of
  // 8.00 come to 0.01, and with freight of 6.00 to 6.01. Raising the sum afterwards would let the
  // coupon eat into the freight.
  const total = Math.max(LEAST, goods) + (isPickup ? 0 : parseYuan(preview.express_price))
  // Points may cover the freight as well and bring the amount down to zero, but not below: 6.01
  // less 10.00 is 0.
  const afterPoints = Math.max(0, total - parseYuan(integral?.forehead))

  // `mch_id` is set before the spread, so an id in `preview.mch` replaces the 0. The lines get
  // their position as `goods_id`, which tells them apart within this list only.
  const part: CheckoutGroup = {
    mch_id: 0,
    ...preview.mch,
    goods_list: list.map((line, place) => ({
      goods_id: place,
      goods_pic: line.goods_pic,
      goods_name: line.goods_name,
      attr_list: line.attr_list,
      num: line.num,
      origin_sum_price: line.price,
      ...memberPrice(line, preview),
      give: 0,
      is_gift_card_goods: 0,
      gift_goods: [],
    })),
    send_type: Number(preview.send_type),
    shop_list: preview.shop_list ?? [],
    shop: preview.shop || undefined,
    offline_name: preview.name,
    offline_mobile: preview.mobile,
    express_price: preview.express_price,
    coupon_list: preview.coupon_list ?? [],
    coupon_after_total_sum_price: formatMoney(total),
    mch_num: list.length,
    colonel: isLeader ? preview.colonel : undefined,
  }

  // An empty balance is not offered as a way to pay, while the online ways do not depend on it.
  const hasFunds = parseYuan(user_info.money) > 0
  // The totals without points repeat `total`, those with points take `afterPoints`, and those left
  // after a gift card are 0. `province` carries province, city and district joined into one text.
  return {
    mch_list: [part],
    mch_num: list.length,
    pay_type_list: readPayTypes(preview.pay_type_list).filter(
      ({ payment }) => onlineCodes.includes(payment) || (payment === PaymentCode.Balance && hasFunds),
    ),
    alipay_is_zl: preview.alipay_is_zl,
    wetchat_is_zl: preview.wetchat_is_zl,
    address: address && { ...address, province: address.province + address.city + address.district },
    patient: null,
    user_info: { money: user_info.money, gift_card_amount: 0 },
    coupon_after_sum_price: formatMoney(total),
    reduce_price: 0,
    is_can_gift_card_pay: 0,
    is_can_balance_pay: 1,
    card_confirm_is_use: 0,
    rest_money_confirm_is_use: 0,
    consumer_card: [],
    integral: integral ?? { forehead: 0, forehead_integral: 0 },
    is_recipe: 0,
    markup_list: [],
    is_cart_submit: 0,
    antiepidemic: null,
    total_gift_card_pay_price: 0,
    total_balance_pay_price: formatMoney(total),
    total_gift_card_after_balance_pay_price: formatMoney(total),
    total_balance_after_gift_card_pay_price: 0,
    total_integral_after_gift_card_pay_price: 0,
    total_integral_after_balance_pay_price: formatMoney(afterPoints),
    total_integral_gift_card_after_balance_pay_price: formatMoney(afterPoints),
    total_integral_balance_after_gift_card_pay_price: 0,
  }
}
