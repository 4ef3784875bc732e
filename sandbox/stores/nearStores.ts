import type { PickupStore } from '../../contract/records/checkout'
import { stores, type Store } from './data'

const SHOWN = 30
const EARTH = 6_371_000

export interface Point {
  lng: number
  lat: number
}

/** In metres. */
export function distance(one: Point, other: Point) {
  const radians = (degrees: number) => (degrees * Math.PI) / 180
  const [north, east] = [radians(other.lat - one.lat), radians(other.lng - one.lng) * Math.cos(radians(one.lat))]
  return EARTH * Math.hypot(north, east)
}

export const distanceText = (metres: number) => (metres < 1000 ? `${Math.round(metres / 10) * 10}m` : `${(metres / 1000).toFixed(1)}km`)

/** None is the default: that would take the place of the store that the buyer has chosen himself. */
const pickupStore = ({ id, name, mobile, address }: Store, away?: number): PickupStore => ({
  id,
  name,
  mobile,
  address,
  distance: away === undefined ? '' : distanceText(away),
  is_default: 0,
})

/** The nearest first; without a place in no order. */
export function nearStores(place?: Point): PickupStore[] {
  if (!place) return stores.slice(0, SHOWN).map((store) => pickupStore(store))
  return stores
    .map((store) => ({ store, away: distance(place, store) }))
    .sort((one, other) => one.away - other.away)
    .slice(0, SHOWN)
    .map(({ store, away }) => pickupStore(store, away))
}

export const findStore = (id: number) => stores.find((store) => store.id === id)
