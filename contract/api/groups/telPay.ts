import type { Bases } from '../endpoint'

export const telPay = ({ api }: Bases) => ({
  rechargeList: api('recharge/recharge-list'),
  rechargeLog: api('recharge/recharge-log'),
  rechargePreview: api('order/recharge-preview'),
  rechargeSubmit: api('order/recharge-submit'),
  rechargeCoupon: api('recharge/get-recharge-coupon'),
  popCoupon: api('recharge/get-pop-coupon'),
})
