import { api } from '../api'
import type { Domain } from '../domains'
import { guarded } from '../serve'
import { userSlice } from '../world'

export interface CartLine {
  id: number
  goods_id: number
  num: number
}

export const cartLines = userSlice((): CartLine[] => [])

export const cart: Domain = {
  routes: [guarded(api.cart.cart_num, ({ world, user }) => cartLines(world, user.id).length)],
}
