import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { setStorage } from '@/platform/storage'
import { getSystemInfo } from '@/platform/systemInfo'
import { globalData } from '@/store/globalData'
import { whenIdle } from '@/utils/whenIdle'

/** Keeps what pages want to know of the phone. Bars may have changed while the app was away. */
export function keepDevice() {
  const system = getSystemInfo()
  const { brand, model, statusBarHeight, version } = system
  const numAppVersion = Number(system.appVersion.replaceAll('.', ''))
  const known = { brand, model, statusBarHeight, numAppVersion }
  Object.assign(globalData, known)
  for (const [key, value] of Object.entries({ ...known, version })) setStorage(key, value)
  // Knowing the window's sizes costs a layout, which the launch has no time for.
  whenIdle(() => setStorage('StorageSync', system))
  if (system.platform !== 'ios') return
  globalData.isIphoneX = hasNotch(model)
  setStorage('is_apple', model)
  setStorage('ISIPHONEX', globalData.isIphoneX)
}

/** From the X on, or a model too new to have a name. */
export function hasNotch(model: string) {
  const generation = Number(model.split(' ').findLast(Number))
  return /iPhone X|unknown/.test(model) || generation > 10
}

export function reportPhoneModel() {
  const { platform, model, version } = getSystemInfo()
  const report = { source: 'app', system: platform, phone_model: model, version }
  return getData(apiTable.passport.user_phone_model, 'POST', report)
}
