/*
 * Keeps a set of goods ids for each user and serves adding, removing and listing them. Adding
 * checks that the goods exist; removing does not, so an id that is not in the set passes quietly.
 * The list turns ids into rows only after paging, so traces are looked up for one page at a time.
 */
import type { FavouriteGoods } from '../../contract/records/favourites'
import { api } from '../api'
import { goodsIn } from '../catalogue/addedGoods'
import { traceOf } from '../catalogue/traces'
import type { Domain } from '../domain'
import { pageOf } from '../paging'
import { guarded, refuse } from '../serve'
import { userSlice } from '../world'

const PAGE = 20

const samples: Record<number, number[]> = {
  1001: [3001, 9901, 5001, 4003, 6002, 1001, 7001],
  1002: [5002, 1001],
  1003: [5024, 4001, 3019],
}

/** Ids of goods, the newest last. */
export const favouriteGoods = userSlice((_world, userId) => new Set(samples[userId]))

export const favourites: Domain = {
  routes: [
    guarded(api.user.favorite_add, ({ world, user, body }) => {
      const id = body.number('goods_id')
      if (!goodsIn(world, id)) refuse('商品不存在')
      favouriteGoods(world, user.id).add(id)
      return null
    }),
    guarded(api.user.favorite_remove, ({ world, user, body }) => {
      favouriteGoods(world, user.id).delete(body.number('goods_id'))
      return null
    }),
    guarded(api.user.favorite_list, ({ world, user, query }) => {
      // A Set keeps the order of insertion and adding an id again does not move it; the reversed
      // copy for user 1002 gives 1001, then 5002.
      const { list, page_count } = pageOf([...favouriteGoods(world, user.id)].reverse(), query, PAGE)
      const row = (id: number): FavouriteGoods => {
        const { picture, ...trace } = traceOf(world, id)
        return { ...trace, id, goods_pic: picture }
      }
      return { list: list.map(row), page_count }
    }),
  ],
}
