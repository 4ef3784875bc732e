/** A device that the phone's Bluetooth can meet, as the desk sets it. What it measures follows from this and the time. */
export interface NearbyDevice {
  mac: string
  name: string
  isWatch: boolean
  isInReach: boolean
  /** Turns every phone away, as when another one holds it. */
  refusesLinks: boolean
  /** Keeps its link and answers nothing. */
  isSilent: boolean
  /** An iPhone itself holds a link to it, so that no scan finds it. */
  isHeldBySystem: boolean
  /** Percent, where the desk has set it; at 0 the device is off. Otherwise it runs down and is charged by itself. */
  battery?: number
  /** When it lay beside its owner, in seconds since 1970; the last time may still go on. */
  offWrist: [from: number, until?: number][]
}

const device = (name: string, mac: string, isWatch = true): NearbyDevice => ({
  mac,
  name,
  isWatch,
  isInReach: true,
  refusesLinks: false,
  isSilent: false,
  isHeldBySystem: false,
  offWrist: [],
})

export const devicesAround = () => [
  device('QV-RD61（曜石黑）', 'C4:5B:E0:12:7A:01'),
  device('QV-SQ20（云杉绿）', 'C4:5B:E0:12:7A:02'),
  device('QV-SQ20（浅砂金）', 'C4:5B:E0:12:7A:03'),
  device('云雀耳机 S2', '9A:31:07:44:C0:5E', false),
]

const DAY = 86_400

/** In percent. A watch lasts for some days. */
export function batteryOf({ mac, battery }: NearbyDevice, now: number) {
  if (battery !== undefined) return battery
  const phase = Number(`0x${mac.slice(-2)}`) * 7919
  return 100 - Math.floor((((now + phase) % (6 * DAY)) / (6 * DAY)) * 85)
}

export const isWornAt = ({ offWrist }: NearbyDevice, time: number) =>
  !offWrist.some(([from, until = Infinity]) => time >= from && time < until)
