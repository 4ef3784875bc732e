import { pad2 } from './dates'

/** 75.3 -> "01:15"; from an hour on "1:0:15". */
export function formatSeconds(time: number) {
  const seconds = Math.trunc(time)
  const minutes = Math.trunc(seconds / 60)
  if (minutes < 60) return `${pad2(minutes)}:${pad2(seconds % 60)}`
  return `${Math.trunc(minutes / 60)}:${minutes % 60}:${seconds % 60}`
}

/** 59.6 -> "01:00", 125 minutes -> "125:00": below a minute it rounds, and there are no hours. */
export function filmTime(time: number) {
  const seconds = time < 60 ? Math.round(time) : Math.trunc(time)
  return `${pad2(Math.trunc(seconds / 60))}:${pad2(seconds % 60)}`
}
