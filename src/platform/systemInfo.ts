import { version } from '../../package.json'
import { phone } from './simulator/phone'

export interface SystemInfo {
  platform: 'android' | 'ios'
  brand: string
  model: string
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

export const getSystemInfo = (): SystemInfo => ({
  platform: phone.platform,
  brand: phone.brand,
  model: phone.model,
  statusBarHeight: phone.statusBarHeight,
  safeBottom: phone.safeBottom,
  windowWidth: window.innerWidth,
  windowHeight: window.innerHeight,
  screenWidth: window.innerWidth,
  screenHeight: window.innerHeight,
  version,
  appVersion: version,
})
