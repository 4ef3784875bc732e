import type { OrderRecord, Parcel } from '@contract/records/order'
import { shallowReactive } from 'vue'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { onPullDownRefresh, onShow, pageBelow, stopPullDownRefresh, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import type { OrderKind } from './orderKind'
import { askParcels } from './parcels'

/** The order that the page's link names, with its parcels, new at each show. */
export function useOrderDetail(kind: OrderKind) {
  const { options, route } = usePage()
  const { order_id = '', order_type } = options
  const state = shallowReactive({
    order_id,
    order: undefined as OrderRecord | undefined,
    express_list: [] as Parcel[],
    /** Why there is no order to show; empty when no answer came. */
    problem: undefined as string | undefined,
    load,
  })
  let newest = 0

  async function load() {
    const request = ++newest
    const [reply, parcels] = await Promise.all([
      unlessLost(getData(kind.endpoints.detail, 'GET', { order_id, order_type, route: pageBelow()?.route ?? route })),
      unlessLost(askParcels(kind, order_id, order_type)),
    ])
    if (request !== newest) return reply
    state.problem = reply?.code === 0 ? undefined : (reply?.msg ?? '')
    if (reply?.code === 0) state.order = reply.data
    if (parcels) state.express_list = parcels
    return reply
  }

  onShow(load)
  onPullDownRefresh(async () => {
    const reply = await load()
    stopPullDownRefresh()
    if (reply?.code === 0) void showToast({ title: '刷新成功' })
    else void showToast({ title: reply?.msg || '刷新失败，请检查网络重试' })
  })

  return state
}
