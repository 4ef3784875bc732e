export const pad2 = (part: number) => String(part).padStart(2, '0')

const timeOf = (date: Date) => [date.getHours(), date.getMinutes(), date.getSeconds()].map(pad2).join(':')

/** Such as 2026-01-09, local time. */
export const dayText = (date: Date) => [date.getFullYear(), pad2(date.getMonth() + 1), pad2(date.getDate())].join('-')

/** Such as 2026年1月9日 07:05:00 */
export const formatTime = (date: Date) =>
  `${date.getFullYear()}年${date.getMonth() + 1}月${date.getDate()}日 ${timeOf(date)}`

/** Such as 2026-01-09 07:05:00, local time of so many seconds since 1970. */
export function timestampToTime(seconds: number | string) {
  const date = new Date(Number(seconds) * 1000)
  return `${dayText(date)} ${timeOf(date)}`
}

/** The moment that a text of the shop names, such as "2026-01-09 07:05:00", in ms: wherever the phone is, the shop is in China. */
export const shopTime = (text: string) => Date.parse(`${text.replace(' ', 'T')}+08:00`)

/** What the shop's clock shows at a moment, such as 2026-01-09 07:05:00. A phone takes 30 ms to load a time zone. */
export const shopMoment = (time = Date.now()) =>
  new Date(time + 8 * 3_600_000).toISOString().slice(0, 'yyyy-mm-dd hh:mm:ss'.length).replace('T', ' ')

/** Its local parts are what the shop's clock shows. */
export const shopDate = (time?: number) => new Date(shopMoment(time).replace(' ', 'T'))

/** The month that it is in the shop, such as 2026-01. */
export const shopMonth = (now: number) => shopMoment(now).slice(0, 'yyyy-mm'.length)
