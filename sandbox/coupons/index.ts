import { api } from '../api'
import type { Domain } from '../domain'
import { act } from '../levers'
import { guarded } from '../serve'
import { gifts } from './data'
import { taking } from './taking'
import { couponsOf, handOut, wallet } from './wallet'

export const coupons: Domain = {
  routes: [
    ...taking,
    guarded(api.default.coupon_pop, ({ world, user }) => (wallet(world, user.id).hasNews ? 1 : 0)),
    guarded(api.coupon.coupon, ({ world, user, query }) => ({
      list: couponsOf(world, user.id).filter(({ status }) => status === query.number('status')),
    })),
    // The app asks for it to tell what the answer before has announced, which may have got lost.
    guarded(api.coupon.auto_coupon_list, ({ world, user }) => {
      const mine = wallet(world, user.id)
      mine.hasNews = false
      return { list: mine.handedOut }
    }),
  ],
  acts: [act('hand-out-coupons', '发放优惠券', (world, { user_id }) => handOut(world, Number(user_id), gifts))],
}
