import type { Id } from './id'

/** The running activity of the herb garden. */
export interface FarmActivity {
  id: number
  title: string
  /** The rules, as HTML. */
  content: string
}

/** A herb that a user grows. */
export interface HerbProgress {
  id: number
  /** 0 to 3 */
  stage: number | string
  next_stage_name: string
  /** Waterings done in this stage, and how many it needs. */
  stage_number: number
  stage_all_num: number
  /** 1 once the user has seen how to water. */
  is_teaching: number
  plant_reward_id: Id
  /** 3 when it is mature. */
  status: number
}

/** The water of somebody who has planted before, in grams. */
export interface FarmUser {
  water_num: number
  reservoir_water_num: number
  /** 1 while there is nothing to collect yet. */
  is_reservoir_water: number
}

/** Water for a friend who has come and planted. */
export interface InvitationWater {
  id: number
  water_num: number
}

/** Replies without a value for one of these hold an empty record, which PHP may write as a list, or null. */
export interface FarmSurroundings {
  user?: Partial<FarmUser> | [] | null
  invite?: Partial<InvitationWater> | [] | null
}

export interface OfferedHerb {
  id: number
  title: string
  /** How many of them the user has grown. */
  num: number
}

/** Won by a watering that ends a stage. */
export interface StageReward {
  stage_type: number | string
  stage_goods_name: string
  stage_goods_img: string
  url: string
}

/** Won by a mature herb. */
export interface HarvestReward {
  type: number | string
  goods_name: string
  stage_goods_img: string
  url: string
}

/** In the list of what a user has won. 1 and 2 are used directly, other types are goods. */
export interface FarmReward {
  goods_name: string
  addtime: string
  type: number | string
  is_exchange: number
  url: string
}

/** What a stage gives; the list of them travels as JSON text. */
export interface StagePrize {
  key: number | string
  stage_name: string
  stage_goods_name: string
}

export interface RainDrop {
  id: number
  water_num: number
  /** From when it can be picked, such as 08:00. */
  timing_time: string
}

interface InvitationTask {
  task_name: string
  water_num: number
}

export interface WaterTask {
  id: number
  task_name: string
  /** Times done today, and times allowed a day. */
  execute_num: number
  day_num: number
  water_num: number
  url: string
  /** 4: a page to look at for a while. */
  type: number | string
  /** What it is about, such as `article_comment`. */
  task_type: string
  /** 0 to do, 1 done, 2 to claim */
  is_success: number
}

export interface SignDay {
  id: number
  /** Such as 第7天. */
  task_name: string
  water_num: number
  /** More for those who use the app. */
  other_num: number
  is_sign_day: number
}

/** What a request for tasks answers, by the `type` that it asks for. */
export interface FarmTasks {
  1: RainDrop
  2: InvitationTask
  4: WaterTask
  5: SignDay
}

/** Beside the days of the sign-in. */
export interface SignState {
  /** 1 when the user wants to be reminded. */
  plant_is_push?: number
  /** The id of today's day. */
  sign_day_id?: number
  is_sign_day?: number
}
