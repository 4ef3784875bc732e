import { isWornAt, type NearbyDevice } from '../nearbyDevices'

/**
 * What a watch measures on its owner, who is well. It follows from the watch and the time alone, so that every look
 * back agrees.
 */

const HOUR = 3600
const DAY = 24 * HOUR
const SLOT = 600

/** 0 to 1, always the same for the same question. */
function chance(seed: number, question: number) {
  let mixed = Math.imul(seed ^ question, 0x9e3779b1)
  mixed = Math.imul(mixed ^ (mixed >>> 15), 0x85ebca6b)
  mixed = Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35)
  return ((mixed ^ (mixed >>> 16)) >>> 0) / 2 ** 32
}

const seedOf = ({ mac }: NearbyDevice) => parseInt(mac.replaceAll(':', '').slice(-7), 16)

const hourOf = (time: number) => {
  const date = new Date(time * 1000)
  return date.getHours() + date.getMinutes() / 60
}

const isNight = (hour: number) => hour < 6.5 || hour >= 23

/** How busy people are at this hour. */
function bustle(hour: number) {
  if (isNight(hour)) return 0
  if (hour < 9 || (hour >= 18 && hour < 20.5)) return 1.5
  return hour >= 12 && hour < 13.5 ? 1 : 0.45
}

export function vitalsAt(watch: NearbyDevice, time: number) {
  const seed = seedOf(watch)
  const vary = (kind: number, range: number) => Math.round((chance(seed + kind, time) - 0.5) * range)
  const hour = hourOf(time)
  const effort = isNight(hour) ? -4 : bustle(hour) * 12
  return {
    hr: Math.round(68 + (seed % 5) + effort + vary(1, 8)),
    sbp: Math.round(116 + (seed % 5) + effort / 3 + vary(2, 10)),
    dbp: Math.round(75 + effort / 4 + vary(3, 8)),
    spo2: 97 + vary(4, 4),
  }
}

/** In tenths of what is shown; higher after a meal. */
export const glucoseAt = (watch: NearbyDevice, time: number) =>
  Math.round(52 + 8 * bustle(hourOf(time)) + chance(seedOf(watch) + 5, time) * 8)

export const hrvAt = (watch: NearbyDevice, time: number) =>
  Math.round((isNight(hourOf(time)) ? 52 : 38) + chance(seedOf(watch) + 6, time) * 16)

export const stressAt = (watch: NearbyDevice, time: number) =>
  Math.round(20 + 12 * bustle(hourOf(time)) + chance(seedOf(watch) + 7, time) * 20)

/** Every so many seconds of a day up to now, while the watch was worn. */
export function momentsOf(watch: NearbyDevice, day: number, every: number, now: number) {
  const moments: number[] = []
  for (let time = day + every; time <= Math.min(now, day + DAY - 1); time += every) {
    if (isWornAt(watch, time)) moments.push(time)
  }
  return moments
}

export function activityOf(watch: NearbyDevice, day: number, now: number) {
  const seed = seedOf(watch)
  let steps = 0
  for (let slot = day; slot < Math.min(now, day + DAY); slot += SLOT) {
    if (!isWornAt(watch, slot)) continue
    const walked = chance(seed + 8, slot) * bustle(hourOf(slot)) * 210
    steps += Math.floor(walked * Math.min(1, (now - slot) / SLOT))
  }
  return { steps, calories: Math.round(steps * 0.04), distance: Math.round(steps * 0.68), minutes: Math.floor(steps / 105) }
}

/** Deep 1, light 2, awake 3, dreaming 4. */
const night: [kind: number, minutes: number][] = [
  [2, 28], [1, 46], [2, 32], [4, 14], [1, 38], [2, 44], [4, 22], [3, 6], [2, 40], [1, 24], [2, 36], [4, 30], [2, 48],
]

/** The night that ends on this day, as far as it has come. */
export function sleepOf(watch: NearbyDevice, day: number, now: number) {
  const seed = seedOf(watch)
  let start = day - Math.round(20 + chance(seed + 9, day) * 70) * 60
  const segments: { start: number; minutes: number; kind: number }[] = []
  for (const [kind, usual] of night) {
    const minutes = Math.round(usual * (0.85 + chance(seed + 10, start) * 0.3))
    const end = start + minutes * 60
    if (end > now) return { segments, score: 0 }
    if (isWornAt(watch, start)) segments.push({ start, minutes, kind })
    start = end
  }
  return { segments, score: segments.length ? Math.round(74 + chance(seed + 11, day) * 20) : 0 }
}
