import { createHmac, timingSafeEqual } from 'node:crypto'
import type { Scheme } from '../commission/ties'
import { users, type User } from '../users/user'
import type { World } from '../world'

const seal = (world: World, userId: number, scheme: Scheme) =>
  createHmac('sha256', world.tokenKey).update(`${scheme} ${userId}`).digest('base64url').slice(0, 22)

/** Stands in shared links, where everybody can read it: it names who shares and by which scheme he earns, and opens nothing. */
export const sharerToken = (world: World, user: User, scheme: Scheme) => `${user.id}-${seal(world, user.id, scheme)}`

export function sharerOf(world: World, token: string): { user: User; scheme: Scheme } | undefined {
  const [id, ...rest] = token.split('-')
  const user = users(world).get(Number(id))
  if (!user) return undefined
  const given = Buffer.from(rest.join('-'))
  const scheme = (['promoter', 'distributor'] as const).find((one) => {
    const expected = Buffer.from(seal(world, user.id, one))
    return given.length === expected.length && timingSafeEqual(given, expected)
  })
  return scheme && { user, scheme }
}
