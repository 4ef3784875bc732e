import type { OfferedCoupon } from '@contract/records/offeredCoupon'
import { shallowReactive } from 'vue'
import { takeCoupon } from '@/domain/coupons/takeCoupon'
import { foundIn } from '@/domain/loading/found'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin } from '@/domain/session/loginGuard'
import { isSet } from '@/utils/flags'

/** The coupons that a goods page offers. */
export function createGoodsCoupons(goods_id: number | string) {
  const state = shallowReactive({
    coupon_list: [] as OfferedCoupon[],
    /** Named in a few words above the rest. */
    coupon: [] as OfferedCoupon[],
    /** The first that the user has not taken. */
    get couponShow() {
      return this.coupon_list.find(({ is_receive }) => !isSet(is_receive))
    },
  })

  async function readList() {
    const reply = await unlessLost(getData(apiTable.default.goods_coupon_list, 'GET', { goods_id }))
    if (reply?.code === 0) state.coupon_list = foundIn(reply)?.list ?? []
    return reply?.code === 0
  }

  return {
    state,

    /** A goods that earns a top-up coupon leaves less room for others. */
    async setCouponList(earnsTopUp: boolean) {
      if (!(await readList())) return
      const list = state.coupon_list
      state.coupon = list.length > 2 ? list.slice(0, earnsTopUp ? 1 : 2) : list
    },

    async couponReceive({ id, mch_id }: OfferedCoupon) {
      if (!clickLogin()) return
      const reply = await takeCoupon(id, mch_id, { told: '恭喜，抢到了', goods_id })
      const list = foundIn(reply)?.coupon_list
      if (list) state.coupon_list = list
      // Perhaps it has been taken before, and only the answer got lost.
      else if (reply) await readList()
    },
  }
}
