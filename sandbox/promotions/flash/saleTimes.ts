import { dayOf } from '../../days'
import { slots } from './data'

const HOUR = 3_600_000

export interface SaleTime {
  slot: number
  start: number
  end: number
}

/** The flash sales of today and tomorrow. */
function saleTimes(now: number): SaleTime[] {
  const today = Date.parse(`${dayOf(now)}T00:00:00+08:00`)
  return [today, today + 24 * HOUR].flatMap((day) =>
    slots.map(({ from, to }, slot) => ({ slot, start: day + from * HOUR, end: day + to * HOUR })),
  )
}

/** The sale that runs or has just ended, and the next one. */
export function salesAround(now: number) {
  const times = saleTimes(now)
  const next = times.findIndex(({ start }) => start > now)
  return times.slice(next - 1, next + 1)
}

/** What is left of today. */
export const salesToday = (now: number) => saleTimes(now).slice(0, slots.length).filter(({ end }) => end > now)

/** Once the last sale of a day has begun, the next day's first one is shown. */
export function saleTomorrow(now: number) {
  const times = saleTimes(now)
  return times[slots.length - 1]!.start <= now ? times[slots.length] : undefined
}

/** When a slot's sale runs, ran today, or will run as the next one. */
export const timeOf = (slot: number, now: number) =>
  [...salesToday(now), saleTomorrow(now), ...saleTimes(now)].find((time) => time?.slot === slot)!
