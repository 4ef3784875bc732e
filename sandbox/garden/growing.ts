/*
 * Takes a herb from planting through watering to harvest, changing the `Garden` that `gardenOf`
 * keeps for the user. A herb must be planted before it is watered and ripe before it is harvested,
 * and the harvest frees the place for the next one. Prizes pass through `handOver`, which books
 * points or a coupon and then records the reward. The checks stand before the changes, so a
 * refusal leaves pot, herb and rewards as they were.
 */
import type { HarvestReward, StageReward } from '../../contract/records/farm'
import { own, wallet } from '../coupons/wallet'
import { dayOf } from '../days'
import { points } from '../funds/accounts'
import { refuse } from '../serve'
import { users } from '../users/user'
import type { World } from '../world'
import { FIRST_POT, FOR_A_FRIEND, GARDEN_PRIZE, herb as offered, KEPT_BY_RESERVOIR, stages, WATERING, type Prize } from './data'
import { gardenOf, growth, ownHerb, reward, type Reward } from './garden'
import { rewardLink } from './prizes'

/** The first planting of a friend brings water to whoever has invited him. */
function thankInviter(world: World, userId: number, inviterId: number) {
  // Inviting oneself or naming an unknown inviter brings nothing, but the planting still goes
  // through.
  if (inviterId === userId || !users(world).has(inviterId)) return
  const inviter = gardenOf(world, inviterId)
  inviter.pot += FOR_A_FRIEND
  inviter.invitations.push({ id: world.nextId(), water_num: FOR_A_FRIEND })
}

export function plant(world: World, userId: number, herbId: number, inviterId = 0) {
  const garden = gardenOf(world, userId)
  if (herbId !== offered.id) refuse('请选择要种植的草药')
  if (garden.herb) refuse('您的草药还在生长')
  // `since` is set once and stays after a harvest, so the first pot and the thanks come with the
  // first herb alone.
  if (garden.since === undefined) {
    garden.since = world.now()
    garden.pot += FIRST_POT
    thankInviter(world, userId, inviterId)
  }
  garden.herb = { id: world.nextId(), waterings: 0 }
}

function handOver(world: World, userId: number, prize: Prize): Reward {
  if (prize.points) points.book(world, userId, prize.points, GARDEN_PRIZE)
  if (prize.coupon) wallet(world, userId).coupons.unshift(own(world, prize.coupon))
  return reward(world, gardenOf(world, userId), prize)
}

/** Answers what the watering has won, if anything. */
export function water(world: World, userId: number, herbId: number): StageReward | undefined {
  const garden = gardenOf(world, userId)
  const herb = ownHerb(garden, herbId)
  const before = growth(herb.waterings)
  if (before.isRipe) refuse('草药已成熟，快去领取奖励吧')
  if (garden.pot < WATERING) refuse('水滴不足')
  garden.pot -= WATERING
  // The garden's count runs on over all its herbs; the herb's own count decides its stage.
  garden.waterings++
  herb.waterings++
  const day = dayOf(world.now())
  garden.reservoir.set(day, (garden.reservoir.get(day) ?? 0) + KEPT_BY_RESERVOIR)
  // The second watering moves the herb from stage 0 to 1 and wins 50 points. The 14th stays in
  // stage 3, so the last prize is left to `harvest`.
  if (growth(herb.waterings).stage === before.stage) return undefined
  const won = handOver(world, userId, stages[before.stage].prize)
  return { stage_type: won.type, stage_goods_name: won.name, stage_goods_img: won.picture, url: rewardLink(world, won) }
}

/** Asked again, it answers the same prize. */
export function harvest(world: World, userId: number, herbId: number): HarvestReward {
  const garden = gardenOf(world, userId)
  const known = garden.harvests.get(herbId)
  // The known harvest must be looked up first: `garden.herb` is empty by then, and `ownHerb` would
  // refuse the repeated request.
  if (!known && !growth(ownHerb(garden, herbId).waterings).isRipe) refuse('草药还没有成熟')
  const won = known ?? handOver(world, userId, stages.at(-1)!.prize)
  if (!known) {
    garden.harvests.set(herbId, won)
    garden.herb = undefined
  }
  return { type: won.type, goods_name: won.name, stage_goods_img: won.picture, url: rewardLink(world, won) }
}
