import type { ShopMoment } from '@contract/records/groupBuy'
import { dayParts } from '@/domain/timing/timeParts'
import { phoneTime } from '@/store/serverClock'
import { pad2 } from '@/utils/dates'

/** China is so many hours ahead, all year round. */
const AHEAD = 8

/** The moment in ms by the phone's own clock, which may be wrong. */
export function phoneTimeOf([year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0]: ShopMoment) {
  return phoneTime(Date.UTC(year, month - 1, day, hour - AHEAD, minute, second))
}

/** What is left, each part with two digits. */
export function timeLeft(seconds: number) {
  const { days, ...clock } = dayParts(seconds)
  return { days: pad2(days), ...clock }
}
