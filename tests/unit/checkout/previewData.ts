/*
 * Builds the data that checkout tests share: a server preview with its shops, coupons and payment
 * methods, and a checkout that has not loaded a preview yet. Calls create fresh objects, so a test
 * may change one without touching another's. Overrides replace whole top-level fields and are not
 * merged deeper.
 */
import type { CheckoutCoupon, CheckoutGroup, SubmitPreview } from '@contract/records/checkout'
import { createCheckout } from '@/domain/checkout/checkout'
import { shopCheckout } from '@/domain/checkout/kinds/shop'

/**
 * The shop id also shapes its goods, so `shopPart(7)` holds goods 107 and differs from shop 0 in
 * name as well.
 */
export const shopPart = (mch_id: number, fields: Partial<CheckoutGroup> = {}): CheckoutGroup => ({
  mch_id,
  name: `店铺${mch_id}`,
  logo: '',
  goods_list: [
    {
      goods_id: mch_id + 100,
      goods_name: `商品${mch_id}`,
      goods_pic: '',
      attr_list: [],
      num: 2,
      origin_sum_price: '50.00',
      give: 0,
      is_gift_card_goods: 0,
      gift_goods: [],
    },
  ],
  send_type: 0,
  shop_list: [],
  express_price: '0.00',
  coupon_list: [],
  coupon_after_total_sum_price: '100.00',
  mch_num: 2,
  ...fields,
})

/**
 * `is_select` 1 stands for a coupon the server has applied; by default it is merely offered.
 */
export const coupon = (id: number, is_select = 0): CheckoutCoupon => ({
  id,
  is_select,
  discount_type: 2,
  discount: '',
  sub_price: '10.00',
  event_desc: '',
  min_price: '',
  begin_time: '',
  end_time: '',
})

/**
 * The cast lets text codes through, which a test needs to imitate a server that sends '0' for 0.
 */
export const payTypes = (...codes: (number | string)[]) =>
  codes.map((payment) => ({ payment: payment as number, name: '', icon: '' }))

/**
 * Amounts are fixed, not calculated: a selected coupon leaves the total at 100.00 unless the test
 * also passes `coupon_after_sum_price`.
 */
export const preview = (fields: Partial<SubmitPreview> = {}): SubmitPreview => ({
  mch_list: [shopPart(0)],
  mch_num: 2,
  pay_type_list: payTypes(0, 1, 2, 3, 6),
  address: { id: 5, name: '王芳', mobile: '13800138000', province: '北京市', detail: '1 号' },
  patient: null,
  user_info: { money: '80.00', gift_card_amount: '30.00' },
  coupon_after_sum_price: '100.00',
  reduce_price: '0.00',
  total_gift_card_pay_price: 50,
  total_balance_pay_price: 80,
  total_gift_card_after_balance_pay_price: 70,
  total_balance_after_gift_card_pay_price: 0,
  total_integral_after_gift_card_pay_price: 50,
  total_integral_after_balance_pay_price: 80,
  total_integral_gift_card_after_balance_pay_price: 60,
  total_integral_balance_after_gift_card_pay_price: 0,
  is_can_gift_card_pay: 1,
  is_can_balance_pay: 1,
  card_confirm_is_use: 0,
  rest_money_confirm_is_use: 0,
  consumer_card: [],
  integral: { forehead: '10.00', forehead_integral: 1000 },
  is_recipe: 0,
  markup_list: [],
  is_cart_submit: 1,
  antiepidemic: [],
  alipay_is_zl: 1,
  wetchat_is_zl: 1,
  ...fields,
})

/**
 * `query` is spread last, so it can add page options or replace `mch_list` itself.
 */
export const checkoutOf = (mch_ids: number[] = [0], query = {}) =>
  createCheckout(
    { mch_list: JSON.stringify(mch_ids.map((mch_id) => ({ mch_id, goods_list: [{ cart_id: 1 }] }))), ...query },
    shopCheckout,
  )
