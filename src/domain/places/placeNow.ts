import type { Point, Position } from '@/platform/location'
import { getStorage } from '@/platform/storage'
import { keptRegion } from './placeOfHeader'

/** The point behind what headers say: the place that the user has chosen, else where he was found. Some addresses have none. */
export function placeNow(): Point | undefined {
  const chosen = getStorage('chooseLocation') ? keptRegion() : undefined
  const place = chosen ?? (getStorage<Position>('getLocation') || undefined)
  const point = { latitude: Number(place?.latitude), longitude: Number(place?.longitude) }
  return point.latitude && point.longitude ? point : undefined
}
