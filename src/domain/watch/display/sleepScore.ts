import type { HealthRecord } from '../health/healthRecord'

/** For a watch that gives no score: from the length of the night, its deep part and the time awake. */
export function sleepScoreLocal({ sleepMinutes, deepSleep, awakeSleep }: HealthRecord): number | null {
  if (!sleepMinutes) return null
  const hours = sleepMinutes / 60
  let score = 80
  if (hours < 7) score = Math.max(30, 80 - 12 * (7 - hours))
  if (hours > 9) score = Math.max(50, 80 - 8 * (hours - 9))
  score += deepBonus(deepSleep / sleepMinutes)
  score -= Math.min(10, Math.round((awakeSleep / sleepMinutes) * 100))
  return Math.min(100, Math.max(0, Math.round(score)))
}

function deepBonus(share: number) {
  if (!share) return 6
  if (share >= 0.25) return 15
  return share >= 0.2 ? 12 : 8
}
