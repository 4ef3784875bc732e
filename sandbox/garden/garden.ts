import type { InvitationWater } from '../../contract/records/farm'
import { dayOf } from '../days'
import { refuse } from '../serve'
import { sumOf } from '../pricing/shares'
import { userSlice, type World } from '../world'
import { RIPE, sampleGardens, stages, type Prize } from './data'

const DAY = 86_400_000

interface Herb {
  id: number
  waterings: number
}

export interface Reward extends Prize {
  id: number
  wonAt: number
  /** The order that goods were taken with. */
  orderId?: number
}

/** All water in grams. */
export interface Garden {
  pot: number
  /** What the waterings of each day have left in the reservoir. */
  reservoir: Map<string, number>
  /** When the user planted for the first time. */
  since?: number
  herb?: Herb
  /** The herbs that were taken home, and what each brought. */
  harvests: Map<number, Reward>
  waterings: number
  /** The newest first. */
  rewards: Reward[]
  /** Water for invited friends that the user has not been told of. */
  invitations: InvitationWater[]
  /** The last day of the sign-in, and how many in a row it made. */
  signed: { day: string; row: number }
  wantsReminder: boolean
  /** Rain drops of one day. */
  picked: { day: string; ids: Set<number> }
}

const allWaterings = sumOf(stages.map(({ waterings }) => waterings))

/** Where so many waterings lead. */
export function growth(waterings: number) {
  let stage = 0
  let done = waterings
  while (stage < stages.length - 1 && done >= stages[stage].waterings) done -= stages[stage++].waterings
  return {
    stage,
    done,
    needed: stages[stage].waterings,
    next: stages[stage + 1]?.name ?? RIPE,
    isRipe: waterings >= allWaterings,
  }
}

export function reward(world: World, garden: Garden, prize: Prize, wonAt = world.now()): Reward {
  const won = { ...prize, id: world.nextId(), wonAt }
  garden.rewards.unshift(won)
  return won
}

export const gardenOf = userSlice((world, userId): Garden => {
  const garden: Garden = {
    pot: 0,
    reservoir: new Map(),
    harvests: new Map(),
    waterings: 0,
    rewards: [],
    invitations: [],
    signed: { day: '', row: 0 },
    wantsReminder: false,
    picked: { day: '', ids: new Set() },
  }
  const sample = sampleGardens[userId]
  if (!sample) return garden
  const { daysAgo, waterings, pot, harvested = 0 } = sample
  const since = world.begun - daysAgo * DAY
  Object.assign(garden, { pot, since, waterings: harvested * allWaterings + waterings, herb: { id: world.nextId(), waterings } })
  const { stage } = growth(waterings)
  for (const { prize } of stages.slice(0, stage)) reward(world, garden, prize, since + DAY * garden.rewards.length)
  for (let id = 1; id <= harvested; id++) garden.harvests.set(id, { ...stages.at(-1)!.prize, id, wonAt: since })
  return garden
})

export function ownHerb(garden: Garden, id: number): Herb {
  return garden.herb?.id === id ? garden.herb : refuse('没有找到这棵草药')
}

/** Each day's water can be collected from eight o'clock of the next one. */
const readyAt = (day: string) => Date.parse(`${day}T08:00:00+08:00`) + DAY

export const readyDays = ({ reservoir }: Garden, now: number) => [...reservoir.keys()].filter((day) => readyAt(day) <= now)

export const reservoirWater = ({ reservoir }: Garden) => sumOf([...reservoir.values()])

export const yesterdayOf = (now: number) => dayOf(now - DAY)
