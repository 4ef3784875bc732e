import { showModal } from '@/platform/modal'
import { checkPermission, openPermissionSettings, requestPermission } from '@/platform/permissions'
import { getSystemInfo } from '@/platform/systemInfo'

const names = {
  CAMERA: 'android.permission.CAMERA',
  STORAGE: 'android.permission.READ_EXTERNAL_STORAGE',
  LOCATION: 'android.permission.ACCESS_FINE_LOCATION',
}

export type PermissionKind = keyof typeof names

const isAndroid = () => getSystemInfo().platform === 'android'

/** Whether the app may go ahead. Only Android has to be asked beforehand, and this never bothers the user. */
export async function androidPermissionManager(kind: string) {
  if (!isAndroid()) return true
  if (!(kind in names)) {
    console.warn('不支持的权限类型:', kind)
    return false
  }
  return checkPermission(names[kind as PermissionKind]).then(
    (result) => result === 0,
    () => false,
  )
}

/** Lets the system ask: 1 all granted, 0 one refused this time, -1 one refused for good. */
export async function requestAndroidPermissionState(...permissions: string[]): Promise<1 | 0 | -1> {
  try {
    const { refused, refusedForGood, granted } = await requestPermission(...permissions)
    if (refusedForGood.length) return -1
    return granted.length && !refused.length ? 1 : 0
  } catch {
    return 0
  }
}

const requestAndroidPermission = async (...permissions: string[]) =>
  (await requestAndroidPermissionState(...permissions)) === 1

export const requestPermissionOf = (...kinds: PermissionKind[]) =>
  requestAndroidPermission(...kinds.map((kind) => names[kind]))

/** For talking face to face. Only Android has to be asked beforehand. */
export const mayBeSeenAndHeard = async () =>
  !isAndroid() || requestAndroidPermission(names.CAMERA, 'android.permission.RECORD_AUDIO')

/** This app's permissions in the settings of an Android phone. */
export async function openAndroidSetPage() {
  if (isAndroid()) await openPermissionSettings()
}

export async function showPermissionGuide() {
  const confirmed = await showModal({
    title: '相机、相册权限不可用',
    content: '您已禁止授权霁禾相册、相机权限，如需使用请前往设置开启',
    confirmText: '前往设置',
  })
  if (confirmed) await openAndroidSetPage()
}
