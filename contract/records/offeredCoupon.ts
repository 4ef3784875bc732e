import type { CouponValue, UserCoupon } from './coupon'
import type { Amount } from './goods'

/** Where a coupon can be spent. */
type CouponScope = Pick<
  UserCoupon,
  | 'coupon_type_all'
  | 'appoint_type'
  | 'cat_id_list'
  | 'goods_id_list'
  | 'is_jump_goods_detail'
  | 'brand_id_list'
  | 'filter_goods_id_list'
  | 'department_id_list'
>

/** A coupon that a shop hands to whoever asks. */
export interface OfferedCoupon extends CouponValue, CouponScope {
  id: number
  /** 0 = good in the platform's own store */
  mch_id: number
  name: string
  /** What it is good for, in a few words. */
  type_name: string
  min_price: Amount
  /** 1 = good for `expire_day` days once taken, else from `begintime` to `endtime` */
  expire_type: number
  expire_day: number
  begintime: string
  endtime: string
  /** 1 = this user has taken it */
  is_receive: number
  /** The taken one in the user's wallet. */
  user_coupon_id?: number
}

/** The same among those of other shops. */
export interface NamedOffer extends OfferedCoupon {
  mch_name: string
}

/** A coupon earned by sharing a goods. */
export interface ShareReward extends CouponValue {
  min_price: Amount
  desc: string
}
