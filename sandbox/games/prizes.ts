/*
 * Puts a coupon into words as a prize: a min_price of 49.00 reads 满49元可用, zero reads 无门槛.
 */
import type { GamePrize } from '../../contract/records/games'
import type { UserCoupon } from '../../contract/records/coupon'

export const inWords = ({ name, sub_price, min_price }: Pick<UserCoupon, 'name' | 'sub_price' | 'min_price'>): GamePrize => ({
  name,
  worth: `${sub_price}元`,
  terms: Number(min_price) ? `满${Number(min_price)}元可用` : '无门槛',
})
