/*
 * Gathers the routes for orders of promotions after they are placed: lists, details, follow-up
 * actions, check-off by staff and returns. Flash sales and bargains share the general order record
 * and have a page for pickup codes; group buys answer with a record of their own and get neither
 * that page nor check-off here.
 */
import { api } from '../../api'
import { ownOrder } from '../../orders/book'
import { following } from '../../orders/following'
import { orderList } from '../../orders/list'
import type { Order, PromotionOffers } from '../../orders/order'
import { orderRecord } from '../../orders/orderRecord'
import { guarded, type UserCall } from '../../serve'
import { checkingOff } from './checkOff'
import { groupOrder } from './groupOrder'
import { returning } from './returning'

/**
 * The kind goes along with the user's id, so that a route asks for orders of its own promotion.
 */
const named = ({ world, user, query }: UserCall, kind: keyof PromotionOffers) =>
  ownOrder(world, user.id, query.number('order_id'), kind)

const checkOffPage = (folder: string) => ({
  pickupCode: ({ id }: Order) => `/promotion/${folder}/clerk/clerk?order_id=${id}`,
})

/** How orders of promotions live on once they are placed. */
export const afterwards = [
  orderList(api.miaosha.order_list, 'flash'),
  guarded(api.miaosha.order_details, (call) => orderRecord(call, named(call, 'flash'))),
  ...following(api.miaosha, 'flash', checkOffPage('miaosha')),
  ...checkingOff(api.miaosha, 'flash'),

  orderList(api.group.list, 'group'),
  guarded(api.group.detail, (call) => groupOrder(call, named(call, 'group'))),
  ...following(api.group, 'group'),

  orderList(api.bargain.order_list, 'bargain'),
  guarded(api.bargain.detail, (call) => orderRecord(call, named(call, 'bargain'))),
  ...following(api.bargain, 'bargain', checkOffPage('bargain')),
  ...checkingOff(api.bargain, 'bargain'),

  ...returning,
]
