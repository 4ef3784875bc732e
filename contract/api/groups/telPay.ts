/*
 * Describes the phone top-up calls: offers, history, coupons and ordering.
 */
import type { PayableOrder, PhoneChargeCoupon } from '../../records/payment'
import type { RechargeLists, TopUpCoupon, TopUpPayment, TopUpPreview, TopUpRecord } from '../../records/topUps'
import type { Bases } from '../endpoint'

/**
 * Preview and submission go to `order/`, the others to `recharge/`. `rechargeList` and
 * `rechargePreview` also type extra fields in the second type argument.
 */
export const telPay = ({ api }: Bases) => ({
  rechargeList: api<RechargeLists, { phone: string }>('recharge/recharge-list'),
  rechargeLog: api<{ list: TopUpRecord[]; page_count: number }>('recharge/recharge-log'),
  rechargePreview: api<TopUpPreview, TopUpPayment>('order/recharge-preview'),
  rechargeSubmit: api<PayableOrder>('order/recharge-submit'),
  rechargeCoupon: api<{ list: TopUpCoupon[] }>('recharge/get-recharge-coupon'),
  popCoupon: api<PhoneChargeCoupon>('recharge/get-pop-coupon'),
})
