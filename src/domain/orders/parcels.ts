import type { Id } from '@contract/records/id'
import type { Parcel } from '@contract/records/order'
import { createLoader } from '@/domain/loading/loader'
import { getData } from '@/domain/server/request'
import { isSet } from '@/utils/flags'
import type { OrderKind } from './orderKind'

/** The server answers with a list, with a lone parcel or with nothing; every parcel then lists its newest step first. */
export function toParcelList(data: Parcel[] | Parcel | '' | null | undefined): Parcel[] {
  const parcels = Array.isArray(data) ? data : data ? [data] : []
  return parcels.map((parcel) => {
    const steps = parcel.list ?? []
    return { ...parcel, list: isSet(parcel.alibaba) ? steps.toReversed() : steps }
  })
}

/** An order without parcels has an empty list of them. */
export function createParcels({ endpoints, parcelType }: OrderKind, order_id: Id, order_type?: number | string) {
  return createLoader({
    ask: () => getData(endpoints.express_detail, 'GET', { order_id, type: parcelType(order_type) }),
    read: ({ data }) => ({ list: toParcelList(data) }),
  })
}
