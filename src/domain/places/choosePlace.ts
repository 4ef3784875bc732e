import { PhoneFailure } from '@/platform/failure'
import { chooseLocation, type ChosenPlace, type Point } from '@/platform/location'
import { showModal } from '@/platform/modal'
import { getSetting as readSettings, openSetting } from '@/platform/permissions'
import { showToast } from '@/platform/toast'

const LOCATION = 'scope.userLocation'

/** Lets the user pick a place on the map, by way of the settings when he had refused the app his position. */
export async function getMap(): Promise<ChosenPlace | undefined> {
  const first = await tryToChoose()
  if (first !== 'refused') return first
  const second = (await getSetting()) && (await tryToChoose())
  return second && second !== 'refused' ? second : undefined
}

/** Nothing when the user leaves the map, 'refused' when the app may not know his position. */
export const tryToChoose = (centre?: Point) =>
  chooseLocation(centre).catch((failure: unknown) =>
    failure instanceof PhoneFailure && failure.cancelled ? undefined : ('refused' as const),
  )

/** True when the user has now let the app know his position. */
async function getSetting() {
  try {
    if ((await readSettings())[LOCATION]) return false
  } catch {
    void showToast({ title: '调用授权窗口失败', icon: 'error', duration: 1000 })
    return false
  }
  const content = '需要获取您的地理位置，请确认授权'
  if (!(await showModal({ title: '是否授权当前位置', content }))) return false
  const granted = (await openSetting())[LOCATION] === true
  await showToast({ title: granted ? '授权成功' : '授权失败', icon: granted ? 'success' : 'error' })
  return granted
}
