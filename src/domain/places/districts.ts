import type { DistrictTable } from '@contract/records/places'
import { foundIn } from '@/domain/loading/found'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { setStorage } from '@/platform/storage'

export interface RegionNames {
  province: string
  city: string
  district: string
}

interface RegionIds {
  province_id: number
  city_id: number
  district_id?: number
}

export async function fetchDistricts(): Promise<DistrictTable | undefined> {
  const table = foundIn(await unlessLost(getData_silent(apiTable.default.district, 'GET')))
  if (table) setStorage('ALL_CITY', table)
  return table
}

export function findRegion(table: DistrictTable, { province, city, district }: RegionNames): RegionIds | undefined {
  const found = table[province]?.sub[city]
  return found && { province_id: table[province].id, city_id: found.id, district_id: found.child[district]?.id }
}

/**
 * Adds the server's region ids to a place. Municipalities are their own city, and a district without
 * a city stands for one; the place's `city` then takes that name. Undefined for a region that is not known.
 */
export async function matchRangeId<Place extends RegionNames>(place: Place): Promise<(Place & RegionIds) | undefined> {
  const table = await fetchDistricts()
  const city = place.province.includes('市') ? place.province : place.city || place.district
  const ids = table && findRegion(table, { ...place, city })
  return ids && { ...place, city, ...ids }
}
