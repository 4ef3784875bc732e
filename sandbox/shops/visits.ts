import { dayOf } from '../days'
import { chance } from '../pictures/chance'
import { slice, type World } from '../world'
import { sampleShops } from './data'

interface Visit {
  shopId: number
  userId: number
  at: number
}

const DAY = 86_400_000
/** So far back reach the visits of shops that were there before the world began. */
const DAYS = 62
const COMMUNITY = { first: 2001, size: 25 }

const sampleVisits = (world: World): Visit[] =>
  sampleShops.flatMap(({ id: shopId, ownerId }) =>
    Array.from({ length: ownerId ? DAYS : 0 }, (_, day) => {
      const luck = chance(`visits ${shopId} ${day}`)
      return Array.from({ length: Math.round(luck.number(6, 18)) }, () => ({
        shopId,
        userId: COMMUNITY.first + Math.floor(luck.number(0, COMMUNITY.size)),
        at: world.now() - (day + luck.number(0, 0.9)) * DAY,
      }))
    }).flat(),
  )

const visits = slice(sampleVisits)

/** Whoever is not logged in counts as one visitor a day. */
export const noteVisit = (world: World, shopId: number, userId = 0) =>
  void visits(world).push({ shopId, userId, at: world.now() })

/** People on the days that begin like this, such as 2026-03-08 or 2026-03; each counts once a day. */
export const visitorsOf = (world: World, shopId: number, days: string) =>
  new Set(
    visits(world).flatMap(({ at, ...visit }) => {
      const day = dayOf(at)
      return visit.shopId === shopId && day.startsWith(days) ? `${day} ${visit.userId}` : []
    }),
  ).size
