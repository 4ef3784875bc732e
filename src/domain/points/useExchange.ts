/*
 * Loads the exchange that the page's link names at each showing of the page and, once its record
 * is in, the parcels if it has been sent. The parcels' request takes its order id from that
 * record, so it can only follow it. User actions share the same record: they read the ways to pay
 * from it, and reload it when something has changed.
 */
import { backOrHome } from '@/domain/links/backOrHome'
import { createLoader } from '@/domain/loading/loader'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { toParcelList } from '@/domain/orders/parcels'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { buildLink, navigateTo, onShow, usePage } from '@/platform/pages'
import { useExchangeActions } from './useExchangeActions'

/** The parcels of an exchange, each with its newest step first. */
export const createExchangeParcels = (order: () => number | string | undefined) =>
  createLoader({
    ask: () => getData(apiTable.order.express_detail, 'GET', { type: 'IN', order_id: order() }),
    read: ({ data }) => ({ list: toParcelList(data) }),
  })

/** The exchange whose number the page's link names. */
export function useExchange() {
  const { id: order_no } = usePage().options
  const reply = createLoader({
    ask: () => getData(apiTable.integralmall.integral_order_details, 'GET', { order_no }),
    // `Number` turns a textual '0' into 0, which loads nothing. `parcels` is declared further
    // down; that works because the first load starts in `onShow`, after this function has set
    // everything up.
    onRecord: ({ order }) => void (Number(order.is_send) && parcels.load()),
  })
  const parcels = createExchangeParcels(() => reply.record?.order.id)
  const actions = useExchangeActions({
    choice: () => reply.record,
    reload: reply.load,
    cancelled: backOrHome,
  })

  onShow(() => void reply.load())
  usePullToRefresh(reply)

  return {
    reply,
    parcels,
    actions,
    getExpress: () => navigateTo(buildLink('/pages/integral-mall/express/express', { id: reply.record?.order.id })),
  }
}
