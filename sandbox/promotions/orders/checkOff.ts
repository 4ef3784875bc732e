import type { api } from '../../api'
import { orderBook } from '../../orders/book'
import { ship } from '../../orders/life'
import { isShipped, type Order, type PromotionOffers } from '../../orders/order'
import { orderRecord } from '../../orders/orderRecord'
import type { Fields } from '../../fields'
import { guarded, refuse, whole, type UserCall } from '../../serve'

/** Whoever else follows the link in a buyer's code learns nothing of the order. */
function orderForStaff({ world, user }: UserCall, fields: Fields, kind: keyof PromotionOffers): Order {
  if (!user.isStaff) refuse('仅门店店员可以核销订单')
  const order = orderBook(world).get(fields.number('order_id'))
  if (order?.kind !== kind) return refuse('订单不存在')
  return order.pickup ? order : refuse('该订单由快递配送，无需核销')
}

/** The shop's staff hands over what buyers have come for. */
export const checkingOff = (endpoints: Pick<typeof api.miaosha, 'clerk' | 'clerk_detail'>, kind: keyof PromotionOffers) => [
  guarded(endpoints.clerk_detail, (call) => orderRecord(call, orderForStaff(call, call.query, kind))),
  guarded(endpoints.clerk, (call) => {
    const order = orderForStaff(call, call.body, kind)
    if (isShipped(order)) refuse('订单已核销，请勿重复操作')
    ship(call.world, order)
    return whole({ code: 0, msg: '核销成功', data: null })
  }),
]
