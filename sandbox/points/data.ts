import { threshold, type CouponOffer } from '../coupons/data'

/** What the mall exchanges, the most wanted first, and which part of its price is paid in points. */
export const exchanged: [goodsId: number, share: number][] = [
  [4016, 1],
  [3001, 0.5],
  [6019, 1],
  [5029, 1],
  [7031, 0.6],
  [5014, 0.4],
  [4033, 0.6],
  [6002, 0.5],
  [5033, 1],
  [3036, 0.3],
  [4014, 0.5],
  [6006, 0.7],
  [7028, 0.5],
  [5021, 0.5],
  [3015, 0.5],
  [4019, 0.8],
  [6013, 0.5],
  [5040, 0.2],
]

/** By the first level of their goods' category. */
export const categories = [
  { id: 0, name: '全部' },
  { id: 6, name: '日常护理' },
  { id: 5, name: '家用器械' },
  { id: 4, name: '滋补养生' },
  { id: 3, name: '营养保健' },
  { id: 7, name: '母婴用品' },
]

/** A coupon for points, and for `price` yuan on top of them. */
export interface ExchangedCoupon extends CouponOffer {
  id: number
  integral: number
  price: number
  /** How many there are, and how many one user may have. */
  total: number
  most: number
  /** Names of what it is limited to. */
  scope: string[]
}

const coupon = (id: number, integral: number, name: string, sub_price: number, min_price: number): ExchangedCoupon => ({
  id,
  integral,
  price: 0,
  total: 500,
  most: 3,
  scope: [],
  name,
  discount_type: 2,
  discount: '',
  sub_price,
  min_price: threshold(min_price),
  coupon_type_all: 1,
  mch_id: 0,
  mch_name: '霁禾自营',
  appoint_type: null,
  days: 30,
})

export const exchangedCoupons: ExchangedCoupon[] = [
  coupon(901, 200, '积分专享无门槛券', 2, 0),
  { ...coupon(902, 450, '话费充值立减券', 5, 50), coupon_type_all: 2 },
  {
    ...coupon(903, 600, '营养滋补折扣券', 0, 99),
    discount_type: 1,
    discount: '8.5',
    appoint_type: 1,
    cat_id_list: [3, 4],
    scope: ['营养保健', '滋补养生'],
  },
  { ...coupon(904, 800, '健康好物满减券', 50, 299), price: 9.9, total: 60, most: 1 },
  coupon(905, 1500, '全场通用满减券', 18, 99),
]
