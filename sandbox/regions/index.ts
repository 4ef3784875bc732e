/*
 * Turns the flat area lists of Vant into a tree of provinces, cities and districts, once, when the
 * module loads. The tree is served in two forms: as nested lists, and as a table keyed by name
 * that is derived from those lists.
 */
import { areaList } from '@vant/area-data'
import type { DistrictTable, ProvinceEntry } from '../../contract/records/places'
import { api } from '../api'
import type { Domain } from '../domain'
import { serve } from '../serve'

const cityEntries = Object.entries(areaList.city_list)
const countyEntries = Object.entries(areaList.county_list)

/**
 * Codes nest by their beginnings: two digits name the province, four the city. Under 110000 come
 * the cities starting with 11, and under 110100 the districts starting with 1101.
 */
const under = (entries: [string, string][], code: string) => entries.filter(([inner]) => inner.startsWith(code))

/** Some lists gather places without a city above them under a made-up one. */
const isMadeUp = (city: string) => city === '县' || city.includes('直辖')

/** Municipalities hold one city of their own name; counties that answer to the province are their own city. */
function citiesOf(province: string, code: string): ProvinceEntry['list'] {
  const cities = under(cityEntries, code.slice(0, 2)).map(([cityCode, name]) => ({
    id: Number(cityCode),
    name,
    list: under(countyEntries, cityCode.slice(0, 4)).map(([id, district]) => ({
      id: Number(id),
      name: district,
    })),
  }))
  const real = cities.filter((city) => !isMadeUp(city.name))
  const loose = cities.filter((city) => isMadeUp(city.name)).flatMap((city) => city.list)
  // Counties from a made-up city join the municipality's one real city, which must exist for this
  // to work.
  if (province.endsWith('市')) return [{ ...real[0], list: [...real[0].list, ...loose] }]
  // Such a place appears twice with the same id, as a city and as its only district, so that a
  // choice still has three steps.
  return [...real, ...loose.map((place) => ({ ...place, list: [place] }))]
}

export const provinces: ProvinceEntry[] = Object.entries(areaList.province_list).map(([code, name]) => ({
  id: Number(code),
  name,
  list: citiesOf(name, code),
}))

/**
 * Names are the keys, so of two entries with the same name in one list the later would replace the
 * earlier.
 */
const byName = <Entry extends { id: number; name: string }, More>(list: Entry[], more: (entry: Entry) => More) =>
  Object.fromEntries(list.map((entry) => [entry.name, { id: entry.id, ...more(entry) }]))

const table: DistrictTable = byName(provinces, (province) => ({
  sub: byName(province.list, (city) => ({ child: byName(city.list, () => ({})) })),
}))

export const regions: Domain = {
  routes: [serve(api.default.district, () => table), serve(api.default.new_district, () => provinces)],
}
