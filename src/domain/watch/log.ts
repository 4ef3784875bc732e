import { shallowReactive } from 'vue'

/** What has happened between phone and watch, for whoever looks for a fault. */
export const watchLog = shallowReactive<string[]>([])

const MOST_LINES = 1000
const LONGEST_VALUE = 500

const asText = (value: unknown) =>
  value && typeof value === 'object' ? JSON.stringify(value).slice(0, LONGEST_VALUE) : String(value ?? '')

export function collectLog(...values: unknown[]) {
  watchLog.push(`[${new Date().toLocaleTimeString()}] ${values.map(asText).join(' ')}`)
  if (watchLog.length > MOST_LINES) watchLog.splice(0, watchLog.length - MOST_LINES)
}

/** A text that would be cut, in several lines. */
export function collectLongLog(title: string, text: string) {
  for (let at = 0; at < text.length; at += LONGEST_VALUE) collectLog(title, text.slice(at, at + LONGEST_VALUE))
}

/** The phone's plugin may fail at any call: then nothing comes of it, and the log says why. */
export function guardPlugin<Result>(title: string, call: () => Result): Result | undefined {
  try {
    return call()
  } catch (error) {
    collectLog(title, String(error))
  }
}

export const orEmpty = (text: unknown) => text || '(空)'
