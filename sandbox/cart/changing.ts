/*
 * Changes lines that are already in the cart: their count and tick, their removal, and the marking
 * of their goods as favourites. Lines are matched by id as numbers, since requests may send text.
 */
import { api } from '../api'
import { goodsIn } from '../catalogue/addedGoods'
import { favouriteGoods } from '../favourites'
import type { Fields } from '../fields'
import { guarded, refuse } from '../serve'
import { cartLines } from './lines'
import { mostOf } from './limits'

interface Change {
  cart_id: number | string
  checked?: number | string
  num?: number | string
}

const idsIn = (fields: Fields, name: string) => new Set(fields.json<unknown[]>(name, []).map(Number))

export const changing = [
  guarded(api.cart.edit_cart_status, ({ world, user, body }) => {
    const lines = cartLines(world, user.id)
    // Checks the whole list before the first line is touched, so one refusal leaves the cart as it
    // was.
    const changes = body.json<Change[]>('list', []).map((change) => {
      const line = lines.find(({ id }) => id === Number(change.cart_id)) ?? refuse('商品已不在购物车中，请刷新后重试')
      const num = change.num === undefined ? line.num : Number(change.num)
      if (!Number.isInteger(num) || num < 1) refuse('商品数量有误')
      // Only a rise is held to the limit. With 5 in the line and at most 3 to be had, 4 passes and
      // 6 is refused.
      if (num > line.num && num > mostOf(world, line)) refuse('商品库存不足或超出限购数量')
      return { line, num, isChecked: change.checked === undefined ? line.isChecked : Number(change.checked) === 1 }
    })
    for (const { line, ...change } of changes) Object.assign(line, change)
    return null
  }),
  guarded(api.cart.delete, ({ world, user, query }) => {
    const ids = idsIn(query, 'cart_id_list')
    const lines = cartLines(world, user.id)
    lines.splice(0, Infinity, ...lines.filter(({ id }) => !ids.has(id)))
    return null
  }),
  guarded(api.cart.favorite_batch_add, ({ world, user, body }) => {
    for (const id of idsIn(body, 'goods_id')) if (goodsIn(world, id)) favouriteGoods(world, user.id).add(id)
    return null
  }),
]
