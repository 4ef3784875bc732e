const twoDigits = (part: number) => String(part).padStart(2, '0')

const timeOf = (date: Date) => [date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(':')

/** Such as 2026年1月9日 07:05:00 */
export const formatTime = (date: Date) =>
  `${date.getFullYear()}年${date.getMonth() + 1}月${date.getDate()}日 ${timeOf(date)}`

/** Such as 2026-01-09 07:05:00, local time of so many seconds since 1970. */
export function timestampToTime(seconds: number | string) {
  const date = new Date(Number(seconds) * 1000)
  const day = [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-')
  return `${day} ${timeOf(date)}`
}
