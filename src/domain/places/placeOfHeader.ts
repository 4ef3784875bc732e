import type { AddressRecord } from '@contract/records/address'
import { pageBelow } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import type { LocatedPlace } from './geocode'

type Place = AddressRecord | LocatedPlace

/** Shows a text in the place line of the page below, and in every header from now on. */
export function sayPlace(text: string) {
  pageBelow()?.write('headerAddressStr', text)
  setStorage('chooseLocation', text)
}

export const keepPlace = (place: Place) => setStorage('LOCATION_DETAIL', place)

/** The region of the place that the user last chose for the headers. */
export function keptRegion() {
  const place = getStorage<Place>('LOCATION_DETAIL')
  if (!place || !place.province) return undefined
  const { province, city, district } = place
  const point = 'lat' in place ? { latitude: place.lat, longitude: place.lng } : place
  return { province, city, district, latitude: point.latitude, longitude: point.longitude }
}
