/*
 * Turns the server's herb and user records into the plain fields that the garden assigns onto its
 * own state, and words the text below the bar.
 */
import type { FarmUser, HerbProgress } from '@contract/records/farm'
import { isSet } from '@/utils/flags'

const MATURE = 3

/** How far the present stage has come, in percent. */
function percentOf({ stage_number, stage_all_num }: HerbProgress) {
  // 3 of 8 gives 37.5. A total of 0 gives NaN or Infinity, which the next line turns into 0.
  const percent = (Number(stage_number) * 100) / Number(stage_all_num)
  return Number.isFinite(percent) ? percent : 0
}

export const herbFields = (herb: HerbProgress) => ({
  id: herb.id,
  stage: Number(herb.stage),
  nextStage: herb.next_stage_name,
  treeProcess: percentOf(herb),
  isNextProcessAll: herb.stage_all_num - herb.stage_number === 1,
  isTeaching: isSet(herb.is_teaching),
  plant_reward_id: herb.plant_reward_id,
  isMature: Number(herb.status) === MATURE,
})

/**
 * An empty object is allowed: missing amounts count as 0.
 */
export const waterFields = (user: Partial<FarmUser>) => ({
  potWater: Number(user.water_num ?? 0),
  reservoirWater: Number(user.reservoir_water_num ?? 0),
  isReservoirWater: isSet(user.is_reservoir_water),
})

/** What stands below the bar. */
export function progressText(treeProcess: number, nextStage: string, isMature: boolean) {
  if (isMature) return '已达到成熟期，点击领取奖励'
  const rest = 100 - treeProcess
  // At 62.5 percent the text says 37.50, at 60 it says 40.
  return `再浇水${Number.isInteger(rest) ? rest : rest.toFixed(2)}%，即可成长为${nextStage}`
}
