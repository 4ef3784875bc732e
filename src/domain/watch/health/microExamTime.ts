/**
 * Finds the time of an examination report in whichever known place holds it, else takes the time
 * of receipt. Numbers above this bound pass as milliseconds, while 1700000000 is multiplied by
 * 1000.
 */
const MILLISECONDS_FROM = 1e12

/** Times come in seconds or in milliseconds. */
export const asMilliseconds = (time: number) => (time > MILLISECONDS_FROM ? time : time * 1000)

type Fields = Record<string, unknown>

const fieldsOf = (value: unknown): Fields => (value && typeof value === 'object' ? (value as Fields) : {})
const asTime = (value: unknown) => (typeof value === 'number' ? value : 0)

const timeOfItem = (item: unknown) => {
  const { timestamp, time, date_time, create_time } = fieldsOf(item)
  return asTime(timestamp || time || date_time || create_time)
}

/** When the examination was made, in milliseconds. */
export function microExamTime(report: unknown, received = Date.now()) {
  const { list, data, timestamp, para } = fieldsOf(report)
  const inner = fieldsOf(para)
  // The first array wins even when it is empty.
  const items = [inner.list, list, data].find(Array.isArray) ?? []
  // The latest item decides, and one without a numeric time counts as 0. `Math.max` of nothing
  // would be -Infinity, hence the check.
  const told = items.length ? Math.max(...items.map(timeOfItem)) : asTime(timestamp)
  const time = told || asTime(inner.timestamp || inner.time)
  return time ? asMilliseconds(time) : received
}
