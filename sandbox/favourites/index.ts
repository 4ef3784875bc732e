import { api } from '../api'
import { findGoods } from '../catalogue/goods'
import type { Domain } from '../domains'
import { guarded, refuse } from '../serve'
import { userSlice } from '../world'

const samples: Record<number, number[]> = { 1001: [3001, 5001, 4003, 6002, 1001, 7001], 1003: [5024, 4001, 3019] }

/** Ids of goods, the newest last. */
export const favouriteGoods = userSlice((_world, userId) => new Set(samples[userId]))

export const favourites: Domain = {
  routes: [
    guarded(api.user.favorite_add, ({ world, user, body }) => {
      const id = body.number('goods_id')
      if (!findGoods(id)) refuse('商品不存在')
      favouriteGoods(world, user.id).add(id)
      return null
    }),
    guarded(api.user.favorite_remove, ({ world, user, body }) => {
      favouriteGoods(world, user.id).delete(body.number('goods_id'))
      return null
    }),
  ],
}
