/*
 * Loads one order and, unless the caller opts out, its parcels beside it, and hands the page a
 * single reactive object whose fields are computed from the two loaders.
 */
import { computed, reactive } from 'vue'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { onShow, pageBelow, usePage } from '@/platform/pages'
import type { OrderKind } from './orderKind'
import { createParcels } from './parcels'

/** The order that the page's link names, with its parcels if it has any, new at each show. */
export function useOrderDetail(kind: OrderKind, { hasParcels = true } = {}) {
  const { options, route } = usePage()
  const { order_id = '', order_type } = options
  // With no page beneath this one, its own route is sent instead.
  const order = kind.detail(() => ({ order_id, order_type, route: pageBelow()?.route ?? route }))
  const parcels = hasParcels ? createParcels(kind, order_id, order_type) : undefined

  async function load() {
    // Waits for both, but answers only how the order fared; the parcels' outcome is dropped.
    const [outcome] = await Promise.all([order.load(), parcels?.load()])
    return outcome
  }

  const detail = reactive({
    order_id,
    order: computed(() => order.record),
    express_list: computed(() => parcels?.record?.list ?? []),
    problem: computed(() => order.problem),
    load,
  })

  onShow(load)
  usePullToRefresh(detail)
  return detail
}

export type OrderDetail = ReturnType<typeof useOrderDetail>
