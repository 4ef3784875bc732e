import type { Endpoint, Reply } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import { OrderStatus, type OrderRow, type OrderTab } from '@contract/records/order'
import { shallowReactive } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { usePagedList } from '@/domain/lists/usePagedList'
import { foundIn } from '@/domain/loading/found'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { onHide, onLoad, onShow, usePage } from '@/platform/pages'
import type { apiTable } from '@/domain/server/apiTable'

/** Of an `OrderKind`, or of whoever else lists orders by state. */
interface Listed<Row> {
  endpoints: {
    list: Endpoint<Reply<{ list: Row[]; page_count: number }>>
    user_order?: typeof apiTable.order.user_order
  }
  tabs: OrderTab[]
  listFields?: object
}

/** The user's orders by state, new at each show of the page. */
export function useOrderList<Row extends OrderRow>({ endpoints, tabs, listFields }: Listed<Row>) {
  const page = usePage()
  const state = shallowReactive({
    tabs,
    status: Number(page.options.status ?? OrderStatus.All),
    /** Only this order's rows, until another tab is chosen. */
    order_id: page.options.order_id as Id | undefined,
  })

  const list = createPager({
    ask: (number) => {
      const { status, order_id } = state
      return getData(endpoints.list, 'GET', { status, page: number, ...listFields, order_id })
    },
    keyOf: ({ order_id, order_refund_id }) => order_refund_id ?? order_id,
  })

  function show(status: number, order_id?: Id) {
    Object.assign(state, { status, order_id })
    void page.scrollTo(0, 0)
    void list.restart()
  }

  /** Rows that are shown already stay until the new ones are there. */
  const reload = () => (list.rows.length ? list.refresh() : list.restart())

  usePagedList(list, {
    refreshed: { title: '刷新成功', icon: 'success' },
    failed: { title: '刷新失败', icon: 'error' },
  })
  onLoad(async () => {
    const reply = endpoints.user_order && (await unlessLost(getData(endpoints.user_order, 'POST')))
    state.tabs = foundIn(reply)?.tabs ?? tabs
  })
  let wasShown = false
  onShow(() => {
    // A page that only looks again keeps its reader's place.
    void (wasShown ? list.renew() : reload())
    wasShown = true
  })
  onHide(() => void (wasShown = false))

  return Object.assign(state, {
    list,
    reload,
    stateToggle: (status: number) => show(status),
    serviceOrder: ({ order_id }: Pick<OrderRow, 'order_id'>) => show(OrderStatus.AfterSale, order_id),
  })
}

export type OrderList = ReturnType<typeof useOrderList<OrderRow>>
