import { townships } from '../geocoder/data'
import type { RegionNames } from './findRegion'

/** A known place in the region, or at least near it. */
export function pointOf({ province, city, district }: RegionNames) {
  const inProvince = townships.filter((place) => place[2] === province)
  const inCity = inProvince.filter((place) => place[3] === city)
  const found = inCity.find((place) => place[4] === district) ?? inCity[0] ?? inProvince[0]
  return found ? { lng: found[0], lat: found[1] } : { lng: '', lat: '' }
}
