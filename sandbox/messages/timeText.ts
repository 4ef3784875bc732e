/*
 * Words a moment as seen from another by comparing calendar days, not elapsed hours: 23:50 read
 * twenty minutes later, after midnight, already belongs to yesterday.
 */
import { dayOf } from '../days'

const DAY = 86_400_000

const clockOf = (time: number) =>
  new Date(time).toLocaleTimeString('sv', { timeZone: 'Asia/Shanghai', hour: '2-digit', minute: '2-digit' })

/** The nearer, the finer: 10:32, 昨天 10:32, 03-08, 2025-03-08. */
export function timeText(time: number, now: number) {
  // The slices below rely on year-month-day text: the first four characters are the year, and
  // those from the sixth on are month and day.
  const day = dayOf(time)
  if (day === dayOf(now)) return clockOf(time)
  if (day === dayOf(now - DAY)) return `昨天 ${clockOf(time)}`
  return day.slice(0, 4) === dayOf(now).slice(0, 4) ? day.slice(5) : day
}
