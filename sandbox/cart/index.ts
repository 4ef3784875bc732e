/*
 * Joins the cart's routes for reading, changing and suggestions, and adds the two that put a goods
 * or a set into it.
 */
import type { ChosenAttr } from '../../contract/records/goods'
import { api } from '../api'
import type { Domain } from '../domain'
import '../pictures/emptyCart'
import { guarded } from '../serve'
import { addGoods, addPackage } from './adding'
import { changing } from './changing'
import { reading } from './reading'
import { suggestions } from './suggestions'

export const cart: Domain = {
  routes: [
    ...reading,
    ...changing,
    ...suggestions,
    guarded(api.cart.add_cart, ({ world, user, body }) => {
      // Just the ids of the chosen attributes count, made numbers to match the catalogue. A
      // request without `num` adds one piece.
      const attrIds = body.json<ChosenAttr[]>('attr', []).map(({ attr_id }) => Number(attr_id))
      addGoods(world, user, body.number('goods_id'), attrIds, body.number('num', 1))
      return null
    }),
    guarded(api.cart.suit_add_cart, ({ world, user, body }) => {
      addPackage(world, user, body.number('part_id'), body.number('num', 1))
      return null
    }),
  ],
}
