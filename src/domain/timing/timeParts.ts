import { pad2 } from '@/utils/dates'

const DAY = 86_400

/** So many seconds as a clock shows them; its hours go on beyond a day. */
export const clockParts = (seconds: number) => ({
  hours: pad2(Math.floor(seconds / 3600)),
  mins: pad2(Math.floor(seconds / 60) % 60),
  secs: pad2(Math.floor(seconds) % 60),
})

export const dayParts = (seconds: number) => ({ days: Math.floor(seconds / DAY), ...clockParts(seconds % DAY) })
