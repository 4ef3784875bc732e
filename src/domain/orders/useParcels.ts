import type { Parcel } from '@contract/records/order'
import { shallowReactive } from 'vue'
import { onLoad, onPullDownRefresh, stopPullDownRefresh, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import type { OrderKind } from './orderKind'
import { askParcels } from './parcels'

/** One of an order's parcels, or all of them when there is none at that place. */
export function shownParcels(parcels: Parcel[], express_index = '') {
  const parcel = express_index === '' ? undefined : parcels[Number(express_index)]
  return parcel ? [parcel] : parcels
}

/** The parcels that the page's link names. */
export function useParcels(kind: OrderKind) {
  const { order_id = '', order_type, express_index } = usePage().options
  const state = shallowReactive({
    express_detail: [] as Parcel[],
    /** An answer has come. */
    data_type: false,
    failed: false,
    load,
  })

  /** Answers what went wrong, if anything. */
  async function load(): Promise<'refused' | 'lost' | undefined> {
    state.failed = false
    let problem: 'refused' | 'lost' = 'refused'
    const parcels = await askParcels(kind, order_id, order_type).catch(() => {
      problem = 'lost'
      return undefined
    })
    state.failed = !parcels && !state.data_type
    if (!parcels) return problem
    state.express_detail = shownParcels(parcels, express_index)
    state.data_type = true
  }

  onLoad(() => void load())
  onPullDownRefresh(async () => {
    const problem = await load()
    stopPullDownRefresh()
    if (!problem) void showToast({ title: '刷新成功' })
    else if (problem === 'lost') void showToast({ title: '刷新失败，请检查网络重试' })
  })

  return state
}
