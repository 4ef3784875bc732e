import { OrderStatus, type OrderRow } from '../../contract/records/order'
import type { api } from '../api'
import { pageOf } from '../paging'
import { guarded, type Call } from '../serve'
import { afterSales } from './afterSales'
import { ordersOf } from './book'
import type { Order, OrderKind } from './order'
import { afterSaleRow, orderRow, type RowOf } from './orderRows'
import { inTab } from './tabs'

const PAGE = 10

/** The tab of these orders that a request asks for, or a single one of them. */
export function tabOf<Row extends OrderRow>({ world, query }: Call, orders: Order[], rowOf: RowOf<Row>) {
  const status = query.number('status', OrderStatus.All)
  const only = query.number('order_id')
  const wanted = orders.filter(({ id }) => !only || id === only)
  if (status === OrderStatus.AfterSale) {
    const own = afterSales(world).filter(({ order }) => wanted.includes(order))
    const { list, page_count } = pageOf(own, query, PAGE)
    return { list: list.map((one) => afterSaleRow(world, one, rowOf)), page_count }
  }
  const { list, page_count } = pageOf(wanted.filter(inTab(world, status)), query, PAGE)
  return { list: list.map((order) => rowOf(world, order)), page_count }
}

/** The buyer's orders of one kind, tab by tab, or a single one of them. */
export const orderList = (endpoint: typeof api.order.list, kind: OrderKind) =>
  guarded(endpoint, (call) => tabOf(call, ordersOf(call.world, call.user.id, kind), orderRow(call)))
