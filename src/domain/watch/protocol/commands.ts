import { getSystemInfo } from '@/platform/systemInfo'
import { toBytes32 } from './bytes'

export const SERVICE_UUID = '6E40FC00-B5A3-F393-E0A9-E50E24DCCA9E'
export const WRITE_UUID = '6E40FC20-B5A3-F393-E0A9-E50E24DCCA9E'
export const NOTIFY_UUID = '6E40FC21-B5A3-F393-E0A9-E50E24DCCA9E'

const DAY = 86_400_000

/** Year of the century, month and day, so many days before the moment. */
function dateBytes(base: number, daysBack = 0) {
  const date = new Date(base - daysBack * DAY)
  return [date.getFullYear() % 100, date.getMonth() + 1, date.getDate()]
}

export const commands = {
  battery: [0x14],
  setting: [0x03, 0x00],
  currentValues: [0x17, 0x00, 0x00, 0x00],
  mac: [0x06],
  measure: (on: boolean) => [0x60, 0x03, on ? 0x01 : 0x00],
  activity: (base: number) => [0x13, ...dateBytes(base)],
  sleep: (base: number, daysBack: number) => [0x15, ...dateBytes(base, daysBack)],
  vitals: (base: number, daysBack: number) => [0x16, ...dateBytes(base, daysBack)],
  glucose: (base: number, daysBack: number) => [0x18, ...dateBytes(base, daysBack)],
}

/** Sets the clock of the watch to the phone's. */
export function buildTimeCommand() {
  const now = new Date()
  const eastOfGreenwich = -now.getTimezoneOffset() * 60
  const system = getSystemInfo().platform === 'ios' ? 0x02 : 0x01
  return [0x01, ...toBytes32(Math.floor(now.getTime() / 1000)), ...toBytes32(eastOfGreenwich), 0x01, 0x01, 0x01, system]
}

const ascii = (text: string) => [...new TextEncoder().encode(text)]

export const buildHrvCommand = (base: number, daysBack = 0) => [
  0x32, 0x38, ...ascii('hrv'), 0x00, 0x00, 0x00, 0x00, ...dateBytes(base, daysBack),
]

export const buildStressCommand = (base: number, daysBack = 0) => [0x32, 0x27, ...dateBytes(base, daysBack)]

export const buildMicroExamCommand = () => [
  0x32, 0x35, 0x00, 0xff, 0xff, ...ascii(JSON.stringify({ protocol: 'micro_exam', cmd: 'history' })),
]
