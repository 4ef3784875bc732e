import { api } from '../api'
import { findGoods } from '../catalogue/goods'
import type { Domain } from '../domains'
import { guarded } from '../serve'
import { userSlice } from '../world'

const KEPT = 100

/** When each goods was last looked at, the newest first. */
export const seenGoods = userSlice(() => [] as { goodsId: number; at: number }[])

export const browsing: Domain = {
  routes: [
    guarded(api.statistics.user_good, ({ world, user, body, now }) => {
      const goodsId = body.number('goods_id')
      if (!findGoods(goodsId)) return null
      const seen = seenGoods(world, user.id)
      const before = seen.findIndex((entry) => entry.goodsId === goodsId)
      if (before >= 0) seen.splice(before, 1)
      seen.unshift({ goodsId, at: now })
      seen.length = Math.min(seen.length, KEPT)
      return null
    }),
  ],
}
