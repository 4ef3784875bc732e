import { geocodePoint, getLocation, type Point, type Position } from '@/platform/location'
import { getStorage, setStorage } from '@/platform/storage'
import { locateText, withoutRegions } from './locateText'

export const LOCATION_OFF = '请检查手机定位权限后点击重试...'

/** Where the phone is. Asks the user for the permission when he has not decided; undefined without it. */
export async function findPosition(): Promise<Position | undefined> {
  const position = await getLocation({ withAddress: true }).catch(() => undefined)
  if (position) setStorage('getLocation', position)
  return position
}

/** The street at a point, by the phone's own map; undefined when that cannot tell. */
export async function streetAt(point: Point): Promise<string | undefined> {
  try {
    return withoutRegions(await geocodePoint(point))
  } catch (failure) {
    console.info('逆地理编码失败', failure)
    return undefined
  }
}

const chosenPlace = () => getStorage<string>('chooseLocation') || undefined

/** What a header's place line says: the place that the user has chosen, else where he is. */
export async function headerPlace(): Promise<string | undefined> {
  const chosen = chosenPlace()
  if (chosen) return chosen
  const position = getStorage<Position>('getLocation') || (await findPosition())
  const located = position ? (locateText(position.address) ?? (await streetAt(position))) : LOCATION_OFF
  return chosenPlace() ?? located
}
