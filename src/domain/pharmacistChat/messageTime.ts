import { shopMoment, shopTime } from '@/utils/dates'

/** The first second of 2001 in ms; no message is that old. */
const EARLIEST = 978_307_200_000

/** In ms, of seconds, milliseconds or the shop's date text; 0 when it is none of them. */
export function timeOf(told: unknown): number {
  const number = Number(told)
  if (Number.isFinite(number)) return number > EARLIEST ? number : number * 1000
  return shopTime(String(told)) || 0
}

/** Such as 2026年01月09日 07:05:00, by the shop's clock as all that the server has labelled. */
export const timeLabel = (time: number) => shopMoment(time).replace(/(.+)-(.+)-(.+) /, '$1年$2月$3日 ')
