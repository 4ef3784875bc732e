import type { Point } from '@/platform/location'
import { tryToChoose } from './choosePlace'
import { loadCity } from './geocode'

/** What the map calls a point without a name. */
export const UNNAMED_PLACE = '地图位置'

/** Lets the user show on the map where an address lies: its region, and the beginning of its detail. */
export async function chooseAddressPlace(centre?: Point) {
  const chosen = await tryToChoose(centre)
  if (!chosen || chosen === 'refused') return chosen
  const region = await loadCity({ ...chosen, name: chosen.name === UNNAMED_PLACE ? '' : chosen.name })
  if (!region) return undefined
  const { township, recommend } = region
  return { region, detail: recommend.includes(township) ? recommend : township + recommend }
}
