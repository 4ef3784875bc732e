/*
 * Lists the coupons that users may take for themselves, built from one template so that an entry
 * states only where it differs. Taking an offer is remembered by its id, so ids must stay unique,
 * and a request to take one has to name its shop as well.
 */
import type { OfferedCoupon } from '../../contract/records/offeredCoupon'

/** Good from a day to another, however late it is taken. */
export const BY_DATE = 2

/** What any user may take once. */
export type Offer = Omit<OfferedCoupon, 'is_receive' | 'user_coupon_id' | 'begintime' | 'endtime'> & { mch_name: string }

/**
 * Spread first in each offer, so that a narrower scope or another shop can overwrite it.
 */
const everywhere = { coupon_type_all: 1, appoint_type: null, expire_type: 1, mch_id: 0, mch_name: '霁禾自营' }

/**
 * The name comes from the amounts: 10 off from 79 reads 满79减10. An offer with a discount or
 * without a minimum needs a name of its own, or it would read 满99减0.
 */
const amountOff = (id: number, sub_price: number, min_price: number, type_name: string, expire_day = 15) => ({
  ...everywhere,
  id,
  name: `满${min_price}减${sub_price}`,
  type_name,
  discount_type: 2,
  discount: '',
  sub_price,
  min_price,
  expire_day,
})

export const offers: Offer[] = [
  amountOff(601, 10, 79, '全场通用券'),
  { ...amountOff(602, 30, 199, '营养滋补券'), appoint_type: 1, cat_id_list: [3, 4] },
  { ...amountOff(603, 0, 99, '常备药折扣券'), name: '常备药8.8折', discount_type: 1, discount: '8.8', appoint_type: 1, cat_id_list: [1] },
  { ...amountOff(604, 60, 499, '健康器械券', 30), appoint_type: 1, cat_id_list: [5] },
  { ...amountOff(605, 20, 129, '母婴专享券'), appoint_type: 1, cat_id_list: [7] },
  { ...amountOff(606, 3, 0, '话费充值券', 45), name: '话费充值减3元', min_price: '0.00', coupon_type_all: 2, expire_type: BY_DATE },
  { ...amountOff(611, 20, 158, '本草滋养券'), mch_id: 1, mch_name: '云岫本草旗舰店' },
  { ...amountOff(612, 50, 399, '送礼专享券'), mch_id: 2, mch_name: '鹤庐滋补旗舰店' },
  { ...amountOff(613, 30, 299, '爸妈健康券'), mch_id: 3, mch_name: '睿衡医疗器械专营店' },
  { ...amountOff(614, 15, 118, '新手爸妈券'), mch_id: 4, mch_name: '初禾母婴生活馆' },
  { ...amountOff(615, 10, 88, '日常护理券'), mch_id: 5, mch_name: '沁舒个护官方店' },
  { ...amountOff(616, 5, 39, '邻里药箱券'), mch_id: 6, mch_name: '禾邻大药房' },
]

/**
 * Offers of this kind stay out of every shop's list for goods, even where the shop matches.
 */
const TOP_UPS = 2

/** For goods of a shop. */
export const offersOf = (shop: number) => offers.filter(({ mch_id, coupon_type_all }) => mch_id === shop && coupon_type_all !== TOP_UPS)
