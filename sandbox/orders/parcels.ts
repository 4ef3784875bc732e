import type { Parcel } from '../../contract/records/order'
import { momentOf } from '../days'
import { isConfirmed, type Order, type OrderLine } from './order'

const HOUR = 3_600_000
const LINES_IN_A_PARCEL = 2

/** How a parcel moves: hours after it was sent, its state, and what the courier notes. */
const journey: [number, string, (city: string) => string][] = [
  [0, '已发货', () => '包裹已打包完成，等待快递员揽收'],
  [2, '已揽收', () => '【杭州转运中心】快递员已揽收'],
  [9, '运输中', () => '【杭州转运中心】已发出，正在运往下一站'],
  [20, '运输中', (city) => `【${city}转运中心】包裹已到达`],
  [28, '派送中', (city) => `【${city}】快递员正在为您派送，请保持电话畅通`],
  [32, '已签收', () => '包裹已签收，感谢您使用霁禾健康'],
]

const companies = ['禾速快运', '云鹿快递']

export const carrierOf = ({ id, parcel }: Pick<Order, 'id' | 'parcel'>) => parcel?.express ?? companies[id % companies.length]

/** How far a parcel has come that was sent at this moment. */
export function stepsOf(sentAt: number, city: string, now: number, isDone = false) {
  return journey
    .filter(([hours]) => isDone || sentAt + hours * HOUR <= now)
    .map(([hours, state, note]) => ({
      state,
      step: { detail: note(city), datetime: momentOf(Math.min(sentAt + hours * HOUR, now)) },
    }))
}

export const parcelNo = (id: number, place = 0) => `JH${String(id).padStart(8, '0')}${place + 1}`

const inParcels = (lines: OrderLine[]) => lines.filter((_, i) => i % LINES_IN_A_PARCEL === 0)

/** Nothing travels of what is fetched in a store or comes by e-mail. */
export function parcelsOf(order: Order, now: number): Parcel[] {
  const { shippedAt, address, lines, id, seller, parcel } = order
  if (shippedAt === undefined || !address) return []
  const steps = stepsOf(shippedAt, address.city, now, isConfirmed(order))
  const list = steps.map(({ step }) => step)
  const isSupplier = seller === 'alibaba'
  const numbers = parcel ? [parcel.no] : inParcels(lines).map((_, i) => parcelNo(id, i))
  return numbers.map((express_no) => ({
    express: carrierOf(order),
    express_no,
    status_text: steps.at(-1)!.state,
    name: address.name,
    mobile: address.mobile,
    address: address.address,
    alibaba: isSupplier ? 1 : 0,
    list: isSupplier ? list : list.toReversed(),
  }))
}
