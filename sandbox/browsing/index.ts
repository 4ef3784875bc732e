/*
 * Keeps for each user a list of the goods he looked at, the newest first, and lets him read it or
 * delete from it. The three handlers share the array that `seenGoods` gives and change it in
 * place.
 */
import type { SeenGoods } from '../../contract/records/favourites'
import { api } from '../api'
import { goodsIn } from '../catalogue/addedGoods'
import { traceOf } from '../catalogue/traces'
import type { Domain } from '../domain'
import { guarded } from '../serve'
import { userSlice, type World } from '../world'

const KEPT = 100
const HOUR = 3_600_000

/** Goods with the hours since the last look at them. */
const samples: Record<number, [goodsId: number, hoursAgo: number][]> = {
  1001: [[5001, 2], [1025, 3], [3001, 21], [4003, 26], [9901, 50], [7026, 74], [5021, 170]],
  1002: [[5002, 5], [2018, 30]],
  1003: [[5024, 1], [4001, 9], [3019, 48]],
}

interface View {
  id: number
  goodsId: number
  at: number
}

/**
 * Ids are built from the user and the place in the list: the first entry of user 1001 gets 10010
 * and lies two hours before the world's present time.
 */
const sampleViews = (world: World, userId: number) =>
  (samples[userId] ?? []).map(([goodsId, hours], i): View => ({ id: userId * 10 + i, goodsId, at: world.now() - hours * HOUR }))

/** When each goods was last looked at, the newest first. */
export const seenGoods = userSlice(sampleViews)

export const browsing: Domain = {
  routes: [
    guarded(api.statistics.user_good, ({ world, user, body, now }) => {
      const goodsId = body.number('goods_id')
      if (!goodsIn(world, goodsId)) return null
      const seen = seenGoods(world, user.id)
      // A goods stands in the list once; a new look takes out the old entry and puts a fresh one
      // in front.
      const before = seen.findIndex((entry) => entry.goodsId === goodsId)
      if (before >= 0) seen.splice(before, 1)
      seen.unshift({ id: world.nextId(), goodsId, at: now })
      // Cuts the oldest entry when a 101st arrives. The minimum matters, as a plain 100 would
      // stretch a shorter list with holes.
      seen.length = Math.min(seen.length, KEPT)
      return null
    }),
    guarded(api.user.browsing_history, ({ world, user }) =>
      seenGoods(world, user.id).map(({ id, goodsId, at }): SeenGoods => {
        const { picture, name, goods_id, status, is_delete } = traceOf(world, goodsId)
        return { id, goods_id, name, cover_pic: picture, addtime: Math.floor(at / 1000), status, is_delete }
      }),
    ),
    guarded(api.user.delete_history, ({ world, user, body }) => {
      const seen = seenGoods(world, user.id)
      const isAll = body.number('is_all_delete') === 1
      const kept = isAll ? [] : seen.filter(({ id }) => id !== body.number('id'))
      // Refills the same array, because a new one would not reach the stored list.
      seen.splice(0, seen.length, ...kept)
      return null
    }),
  ],
}
