import type { ShopCoupon } from '@contract/records/cart'
import type { Id } from '@contract/records/id'
import { takeCoupon } from '@/domain/coupons/takeCoupon'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { isSet } from '@/utils/flags'
import { oneAtATime } from '@/utils/oneAtATime'
import { sameId } from '@/utils/sameId'
import { answerFor } from './answerFor'
import { calculatePrice } from './calculatePrice'
import type { Cart } from './cart'

/** The brand's own shop has the id 0. Undefined when the server does not tell. */
export async function askShopCoupons(mch_id: Id) {
  const reply = await unlessLost(getData(apiTable.cart.mch_coupon_list, 'GET', { mch_id }))
  return reply?.code === 0 ? reply.data.list : undefined
}

/** The user may have it from a try whose answer got lost. */
const isTaken = async ({ id, mch_id }: ShopCoupon) =>
  (await askShopCoupons(mch_id))?.some((coupon) => sameId(coupon.id, id) && isSet(coupon.is_receive))

/** Brings a new coupon into the cart's prices at once. */
export const getCoupon = oneAtATime(async (cart: Cart, coupon: ShopCoupon) => {
  if (isSet(coupon.is_receive)) return
  const reply = await answerFor(cart, takeCoupon(coupon.id, coupon.mch_id))
  if (!reply || (reply.code !== 0 && !(await isTaken(coupon)))) return
  coupon.is_receive = 1
  void calculatePrice(cart)
})
