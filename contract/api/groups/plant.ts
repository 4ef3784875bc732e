/*
 * Describes the herb farm's calls: choosing and planting a herb, watering it, signing in, doing
 * tasks and collecting rewards. All go through `client` under `plant/`.
 */
import type {
  FarmActivity,
  FarmReward,
  FarmSurroundings,
  FarmTasks,
  HarvestReward,
  HerbProgress,
  OfferedHerb,
  SignState,
  StageReward,
} from '../../records/farm'
import type { RowPage, Wrapped } from '../../records/rowPage'
import type { Bases } from '../endpoint'

/**
 * Amounts of water sit in different places: `user_water` has `water_num` as a number in the first
 * type argument, whereas `receive_water` nests it as `water_num.water_num` in the second.
 * `plant_task` gives an array whose elements may be any of `FarmTasks`' value types, so the type
 * does not say which task stands at which index.
 */
export const plant = ({ client }: Bases) => ({
  base: client<Wrapped<FarmActivity>>('plant/base'),
  /** Any code but 0: no herb is growing. */
  user_progress_herb: client<Wrapped<HerbProgress> | null, FarmSurroundings>('plant/user-progress-herb'),
  user: client('plant/user'),
  herb_list: client<OfferedHerb[], { day?: number }>('plant/herb-list'),
  user_reward: client<RowPage<FarmReward>>('plant/user-reward'),
  stage_reward: client<Wrapped<{ reward_data: string }>>('plant/stage-reward'),
  user_plant_herb: client<null>('plant/user-plant-herb'),
  user_water: client<{ water_num: number; reservoir_water_num: number }, { reward_data?: StageReward }>('plant/user-water'),
  push_sign: client<null>('plant/push-sign'),
  plant_task: client<FarmTasks[keyof FarmTasks][], SignState>('plant/plant-task'),
  sign_day: client<null, { add_water_num: number }>('plant/sign-day'),
  receive_water: client<null, { add_water_num: number; water_num: { water_num: number } }>('plant/receive-water'),
  receive_water_day: client<null, { reservoir_water_num: number }>('plant/receive-water-day'),
  flow_task: client<null>('plant/flow-task'),
  user_success_herb: client<Wrapped<HarvestReward>>('plant/user-success-herb'),
  user_success_invite: client<null>('plant/user-success-invite'),
  visits_num: client<null>('plant/visits_num'),
})
