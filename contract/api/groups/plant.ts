import type { Bases } from '../endpoint'

export const plant = ({ client }: Bases) => ({
  base: client('plant/base'),
  user_progress_herb: client('plant/user-progress-herb'),
  user: client('plant/user'),
  herb_list: client('plant/herb-list'),
  user_reward: client('plant/user-reward'),
  stage_reward: client('plant/stage-reward'),
  user_plant_herb: client('plant/user-plant-herb'),
  user_water: client('plant/user-water'),
  push_sign: client('plant/push-sign'),
  plant_task: client('plant/plant-task'),
  sign_day: client('plant/sign-day'),
  receive_water: client('plant/receive-water'),
  receive_water_day: client('plant/receive-water-day'),
  flow_task: client('plant/flow-task'),
  user_success_herb: client('plant/user-success-herb'),
  user_success_invite: client('plant/user-success-invite'),
  visits_num: client('plant/visits_num'),
})
