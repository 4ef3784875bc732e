/*
 * Connects the garden's routes to the functions that grow herbs, give water and list rewards, and
 * shapes their results into the fields of each answer. The state is the user's `Garden`; the
 * handlers for the reservoir, the reminder and the invitations change it right here, the others
 * leave that to the imported functions. Answers with fields beside `data` go through `whole`. The
 * act at the end plants for a user as if an inviter had brought him.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import { act } from '../levers'
import { rowPage } from '../rowPage'
import { sumOf } from '../pricing/shares'
import { guarded, refuse, serve, whole } from '../serve'
import { activity, herb, LESSONS } from './data'
import { gardenOf, growth, readyDays, reservoirWater, type Garden } from './garden'
import { harvest, plant, water } from './growing'
import { rewardRecord, stagePrizes } from './prizes'
import { finishBrowsing, receiveWater, signIn, tasksOf } from './tasks'

const DAY = 86_400_000
const MATURE = 3
const GROWING = 1
/** The prizes are the same for every herb. */
const PRIZES = 1

/**
 * `is_reservoir_water` is 0 when something can be collected and 1 when not. `reservoir_water_num`
 * counts the whole reservoir, including what today's waterings left and nobody can collect yet.
 */
const waterOf = (garden: Garden, now: number) => ({
  water_num: garden.pot,
  reservoir_water_num: reservoirWater(garden),
  is_reservoir_water: readyDays(garden, now).length ? 0 : 1,
})

const done = { code: 0, msg: '', data: null } as const

export const garden: Domain = {
  routes: [
    guarded(api.plant.base, () => ({ data: activity })),
    guarded(api.plant.visits_num, () => null),
    guarded(api.plant.user_progress_herb, ({ world, user, now }) => {
      const own = gardenOf(world, user.id)
      const { herb: growing } = own
      // Goes with both answers below. Invitations are told one at a time: the first stays here
      // until `user_success_invite` removes it.
      const beside = { user: own.since === undefined ? {} : waterOf(own, now), invite: own.invitations[0] ?? {} }
      if (!growing) return whole({ code: 1, msg: '您还没有种植草药', data: null, ...beside })
      // `stage_number` counts within the stage: after 6 waterings, 2 and 3 are used up by the
      // first two stages, which leaves stage 2 with 1 of 4.
      const { stage, done: stage_number, needed, next, isRipe } = growth(growing.waterings)
      const data = {
        id: growing.id,
        stage,
        next_stage_name: next,
        stage_number,
        stage_all_num: needed,
        is_teaching: own.waterings < LESSONS ? 0 : 1,
        plant_reward_id: PRIZES,
        status: isRipe ? MATURE : GROWING,
      }
      return whole({ ...done, data: { data }, ...beside })
    }),
    guarded(api.plant.herb_list, ({ world, user, now }) => {
      const { since, harvests } = gardenOf(world, user.id)
      // Days are counted from the moment of planting, not from midnight: 30 hours later it is day
      // 2. Before the first planting it is 0.
      const day = since === undefined ? 0 : Math.floor((now - since) / DAY) + 1
      return whole({ ...done, data: [{ ...herb, num: harvests.size }], day })
    }),
    guarded(api.plant.user_plant_herb, ({ world, user, body }) => {
      plant(world, user.id, body.number('id'), body.number('plant_uid'))
      return null
    }),
    guarded(api.plant.user_water, ({ world, user, query, now }) => {
      // The watering comes first so that the figures below show the pot after it. `reward_data` is
      // left out of the answer when no stage has ended.
      const reward_data = water(world, user.id, query.number('id'))
      const { water_num, reservoir_water_num } = waterOf(gardenOf(world, user.id), now)
      return whole({ ...done, data: { water_num, reservoir_water_num }, ...(reward_data && { reward_data }) })
    }),
    guarded(api.plant.receive_water_day, ({ world, user, now }) => {
      const own = gardenOf(world, user.id)
      const days = readyDays(own, now)
      if (!days.length) refuse('蓄水桶里的水滴明天8点后可以领取')
      // Added up before the days are deleted, since their grams are gone from the map afterwards.
      // Days that are not ready stay in it.
      const grams = sumOf(days.map((day) => own.reservoir.get(day)!))
      for (const day of days) own.reservoir.delete(day)
      own.pot += grams
      return whole({ ...done, reservoir_water_num: grams })
    }),
    guarded(api.plant.user_success_herb, ({ world, user, query }) => ({ data: harvest(world, user.id, query.number('id')) })),
    guarded(api.plant.plant_task, ({ world, user, query }) => whole({ ...done, ...tasksOf(world, user.id, query.number('type')) })),
    guarded(api.plant.receive_water, ({ world, user, query }) => {
      // Must run before the pot is read, so that the new total includes this water.
      const add_water_num = receiveWater(world, user.id, query.number('id'))
      return whole({ ...done, add_water_num, water_num: { water_num: gardenOf(world, user.id).pot } })
    }),
    guarded(api.plant.flow_task, ({ world, user, query }) => {
      finishBrowsing(world, user.id, query.number('id'), query.number('page_id'))
      return null
    }),
    guarded(api.plant.sign_day, ({ world, user }) => whole({ ...done, add_water_num: signIn(world, user.id) })),
    guarded(api.plant.push_sign, ({ world, user, query }) => {
      // Any value other than 1 switches the reminder off.
      const wants = query.number('plant_is_push') === 1
      gardenOf(world, user.id).wantsReminder = wants
      return whole({ ...done, message: wants ? '已开启签到提醒' : '已关闭签到提醒' })
    }),
    guarded(api.plant.user_success_invite, ({ world, user, query }) => {
      const own = gardenOf(world, user.id)
      // An id that is not in the list changes nothing; the next invitation moves to the front.
      own.invitations = own.invitations.filter(({ id }) => id !== query.number('id'))
      return null
    }),
    guarded(api.plant.user_reward, ({ world, user, query }) =>
      rowPage(gardenOf(world, user.id).rewards, query, (reward) => rewardRecord(world, reward)),
    ),
    serve(api.plant.stage_reward, ({ query }) => {
      // `PRIZES` is the id that `user_progress_herb` hands out as `plant_reward_id`. The list
      // itself travels as JSON text inside the answer.
      if (query.number('id') !== PRIZES) refuse('没有找到阶段奖励')
      return { data: { reward_data: JSON.stringify(stagePrizes) } }
    }),
  ],
  acts: [
    act('plant-when-invited', '应邀种植', (world, { user_id, inviter_id }) =>
      plant(world, Number(user_id), herb.id, Number(inviter_id)),
    ),
  ],
}
