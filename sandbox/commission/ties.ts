import { userSlice, type World } from '../world'
import { rates } from './rates'
import { sampleTies } from './data'

/** Who brings buyers earns by one of two schemes, and each order pays one of them. */
export type Scheme = 'distributor' | 'promoter'

interface Tie {
  since: number
  /** Who brought the user; nobody since he has become a promoter himself. */
  by?: number
  scheme: Scheme
}

/** The oldest first. Orders follow the tie that held when they were placed. */
const ties = userSlice((world, userId): Tie[] => {
  const sample = sampleTies[userId]
  return sample ? [{ since: world.begun - sample.daysAgo * 86_400_000, by: sample.by, scheme: sample.scheme }] : []
})

export function tieOf(world: World, userId: number, at = world.now()) {
  const tie = ties(world, userId).findLast(({ since }) => since <= at)
  return tie?.by === undefined ? undefined : { ...tie, by: tie.by }
}

export function tie(world: World, userId: number, by: number | undefined, scheme: Scheme) {
  const known = tieOf(world, userId)
  if (known?.by !== by || known?.scheme !== scheme) ties(world, userId).push({ since: world.now(), by, scheme })
}

/** Who earns by what the user bought at the time: the one who brought him first. */
export function uplineOf(world: World, userId: number, at = world.now()) {
  const first = tieOf(world, userId, at)
  const ids: number[] = []
  let next = first
  while (next && next.scheme === first!.scheme && ids.length < rates.length && next.by !== userId && !ids.includes(next.by)) {
    ids.push(next.by)
    next = tieOf(world, next.by, at)
  }
  return { scheme: first?.scheme, ids }
}
