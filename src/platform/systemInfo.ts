import { version } from '../../package.json'
import { phone } from './simulator/phone'

interface SystemInfo {
  platform: 'android' | 'ios'
  brand: string
  model: string
  /** 0 on an iPhone. */
  androidApi: number
  /** The app runs in a web browser, without what only a phone has. */
  isWeb: boolean
  statusBarHeight: number
  safeBottom: number
  windowWidth: number
  windowHeight: number
  screenWidth: number
  screenHeight: number
  /** Version of the app's own code, which may be newer than the installed app around it. */
  version: string
  appVersion: string
}

/** The window's sizes are read when somebody wants them, since the browser lays the page out anew to know them. */
export const getSystemInfo = (): SystemInfo => ({
  platform: phone.platform,
  brand: phone.brand,
  model: phone.model,
  androidApi: phone.androidApi,
  isWeb: phone.browserPreview,
  statusBarHeight: phone.statusBarHeight,
  safeBottom: phone.safeBottom,
  get windowWidth() {
    return window.innerWidth
  },
  get windowHeight() {
    return window.innerHeight
  },
  get screenWidth() {
    return window.innerWidth
  },
  get screenHeight() {
    return window.innerHeight
  },
  version,
  appVersion: version,
})
