import type { Parcel } from '@contract/records/order'
import { computed } from 'vue'
import { loadOrLeave } from '@/domain/loading/loadOrLeave'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { usePage } from '@/platform/pages'
import type { OrderKind } from './orderKind'
import { createParcels } from './parcels'

/** One of an order's parcels, or all of them when there is none at that place. */
export function shownParcels(parcels: Parcel[], express_index = '') {
  const parcel = express_index === '' ? undefined : parcels[Number(express_index)]
  return parcel ? [parcel] : parcels
}

/** The parcels that the page's link names. */
export function useParcels(kind: OrderKind) {
  const { order_id = '', order_type, express_index } = usePage().options
  const parcels = createParcels(kind, order_id, order_type)
  if (kind.leavesWithoutParcels) void (order_id && loadOrLeave(parcels))
  else void parcels.load()
  usePullToRefresh(parcels)
  return { parcels, express_detail: computed(() => parcels.record && shownParcels(parcels.record.list, express_index)) }
}
