import { pad2 } from '@/utils/dates'

const partsOf = (month: string) => month.split('-').map(Number) as [year: number, month: number]

/** The month so many after one such as 2026-01; a negative number goes back. */
export function monthBeside(month: string, steps: number) {
  const [year, number] = partsOf(month)
  const count = year * 12 + number - 1 + steps
  return `${Math.floor(count / 12)}-${pad2((count % 12) + 1)}`
}

/** Such as 2026年1月 */
export function monthName(month: string) {
  const [year, number] = partsOf(month)
  return `${year}年${number}月`
}

/** All days of a month, such as 2026-01-31. */
export function daysIn(month: string) {
  const [year, number] = partsOf(month)
  const count = new Date(Date.UTC(year, number, 0)).getUTCDate()
  return Array.from({ length: count }, (_, i) => `${month}-${pad2(i + 1)}`)
}

/** 0 for a Sunday. */
export const weekdayOf = (day: string) => new Date(`${day}T00:00:00Z`).getUTCDay()
