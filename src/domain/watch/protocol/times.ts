import { dayText, timestampToTime } from '@/utils/dates'

/** The watch counts in seconds since 1970; 0 means that it knows no time. */
export const nowInSeconds = () => Math.floor(Date.now() / 1000)

const UNTIMED = '无时间戳'

export const vitalDateKey = (seconds: number) => dayText(new Date(seconds * 1000))
export const vitalTimeText = (seconds: number) => (seconds ? timestampToTime(seconds) : UNTIMED)
export const vitalDay = (seconds: number) => (seconds ? vitalDateKey(seconds) : UNTIMED)

/** The local midnight that begins the day of this moment, or one so many days later. */
export function midnight(ms: number, daysLater = 0) {
  const date = new Date(ms)
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + daysLater).getTime() / 1000
}
