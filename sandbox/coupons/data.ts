import type { UserCoupon } from '../../contract/records/coupon'

/** A coupon as the shop offers it; whoever gets it has `days` to use it. */
export type CouponOffer = Omit<UserCoupon, 'user_coupon_id' | 'status' | 'end_time' | 'is_receive'> & { days: number }

const platform = { coupon_type_all: 1, mch_id: 0, mch_name: '霁禾自营', appoint_type: null }

/** In the words of lists, which know by its decimals that there is none. */
export const threshold = (yuan: number) => (yuan ? String(yuan) : '0.00')

export const off = (name: string, sub_price: number, min_price: number, days: number): CouponOffer => ({
  ...platform,
  name,
  discount_type: 2,
  discount: '',
  sub_price,
  min_price: threshold(min_price),
  days,
})

export const welcomeCoupons = [
  off('新人见面礼', 15, 0, 7),
  off('家庭常备药满减券', 20, 99, 30),
  { ...off('营养滋补折扣券', 0, 199, 30), discount_type: 1, discount: '8.5' },
]

export const standingCoupons = [
  off('全场通用券', 10, 88, 20),
  off('家庭健康满减券', 50, 399, 45),
  { ...off('话费充值立减券', 2, 50, 15), coupon_type_all: 2, recharge_type: 0 },
  off('会员专享无门槛券', 5, 0, 10),
  { ...off('营养滋补折扣券', 0, 199, 25), discount_type: 1, discount: '9.2', appoint_type: 1, cat_id_list: [3, 4] },
  { ...off('云岫会员券', 8, 59, 18), mch_id: 1, mch_name: '云岫本草旗舰店' },
  { ...off('血压监测专享券', 20, 199, 30), mch_id: 3, mch_name: '睿衡医疗器械专营店', appoint_type: 2, goods_id_list: '5001,5004' },
  off('夏日清凉券', 8, 59, -40),
]

export const PACKET_COUPON = '组队红包券'

export const spentCoupons = [off('转盘幸运券', 6, 39, 5), off(PACKET_COUPON, 8, 59, 7)]

export const gifts = [off('霁禾暖心券', 12, 68, 7), off('药师推荐专享券', 25, 168, 14)]

/** Earned by buying certain goods. */
export const topUpReward: CouponOffer = { ...off('话费快充立减券', 5, 50, 30), coupon_type_all: 2, recharge_type: 1 }
