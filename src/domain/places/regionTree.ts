import type { ProvinceEntry } from '@contract/records/places'
import { shallowRef } from 'vue'
import { foundIn } from '@/domain/loading/found'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'

/** Provinces, their cities and districts, to pick from. Empty until they are loaded. */
export const regionTree = shallowRef<ProvinceEntry[]>([])

/** Harmless when they are there already. Answers whether they are now. */
export async function loadRegionTree() {
  if (regionTree.value.length) return true
  const reply = await unlessLost(getData(apiTable.default.new_district, 'POST'))
  regionTree.value = foundIn(reply) ?? []
  return !!regionTree.value.length
}
