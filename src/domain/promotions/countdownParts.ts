import { dayParts } from '@/domain/timing/timeParts'

export interface CountdownParts {
  d: number
  h: string
  m: string
  s: string
  /** In words, such as 1天01小时01分01秒. */
  content: string
  /** Such as 1天01:01:01. */
  content_1: string
  /** The same without the hours as long as there are none. */
  content_ms: string
}

/** What is left of so many seconds. */
export function setTimeList(seconds: number): CountdownParts {
  const left = Math.max(0, Math.floor(seconds) || 0)
  const { days: d, hours: h, mins: m, secs: s } = dayParts(left)
  const days = d ? `${d}天` : ''
  return {
    d,
    h,
    m,
    s,
    content: `${days}${h}小时${m}分${s}秒`,
    content_1: `${days}${h}:${m}:${s}`,
    content_ms: `${days}${left < 3600 ? '' : `${h}:`}${m}:${s}`,
  }
}
