import type { ReceivedPage } from './receivedPage'

/** Seconds that were left when a page was served. */
const secondsLeft = new Set(['start_time', 'end_time', 'time', 'time_end'])
/** More is a date. */
const YEARS = 1_000_000_000
const MINUTE = 60_000

/** The moment at which so many seconds will have passed since the page came. */
export const deadlineOf = ({ receivedAt }: Pick<ReceivedPage, 'receivedAt'>, seconds: number | string | undefined) =>
  Number(seconds) > 0 ? receivedAt + Number(seconds) * 1000 : 0

/** Alike for pages that differ in nothing but the time that has passed between them. */
export const contentOf = <Page extends Pick<ReceivedPage, 'receivedAt'>>(page: Page) =>
  JSON.stringify(page, (key, value) => {
    if (key === 'receivedAt') return undefined
    const isCountdown = secondsLeft.has(key) && value > 0 && value < YEARS
    return isCountdown ? Math.round(deadlineOf(page, value) / MINUTE) : value
  })
