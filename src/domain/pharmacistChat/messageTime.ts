import { pad2, shopTime } from '@/utils/dates'

/** The first second of 2001 in ms; no message is that old. */
const EARLIEST = 978_307_200_000

/** In ms, of seconds, milliseconds or the shop's date text; 0 when it is none of them. */
export function timeOf(told: unknown): number {
  const number = Number(told)
  if (Number.isFinite(number)) return number > EARLIEST ? number : number * 1000
  return shopTime(String(told)) || 0
}

/** Such as 2026年01月09日 07:05:00 */
export function timeLabel(time: number) {
  const date = new Date(time)
  const clock = [date.getHours(), date.getMinutes(), date.getSeconds()].map(pad2).join(':')
  return `${date.getFullYear()}年${pad2(date.getMonth() + 1)}月${pad2(date.getDate())}日 ${clock}`
}
