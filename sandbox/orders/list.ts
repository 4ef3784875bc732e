import { OrderStatus } from '../../contract/records/order'
import type { api } from '../api'
import { pageOf } from '../paging'
import { guarded } from '../serve'
import { afterSales } from './afterSales'
import { ordersOf } from './book'
import type { OrderKind } from './order'
import { afterSaleRow, orderRow } from './orderRows'
import { inTab } from './tabs'

const PAGE = 10

/** The buyer's orders of one kind, tab by tab, or a single one of them. */
export const orderList = (endpoint: typeof api.order.list, kind: OrderKind) =>
  guarded(endpoint, ({ world, user, query }) => {
    const status = query.number('status', OrderStatus.All)
    const only = query.number('order_id')
    const isWanted = ({ id }: { id: number }) => !only || id === only
    if (status === OrderStatus.AfterSale) {
      const own = afterSales(world).filter(({ order }) => order.userId === user.id && order.kind === kind && isWanted(order))
      const { list, page_count } = pageOf(own, query, PAGE)
      return { list: list.map((one) => afterSaleRow(world, one)), page_count }
    }
    const { list, page_count } = pageOf(ordersOf(world, user.id, kind).filter(isWanted).filter(inTab(world, status)), query, PAGE)
    return { list: list.map((order) => orderRow(world, order)), page_count }
  })
