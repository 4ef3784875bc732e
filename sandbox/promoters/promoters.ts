import { createHmac, timingSafeEqual } from 'node:crypto'
import { users, type User } from '../users/user'
import { userSlice, type World } from '../world'

/** 1 promotes for the platform, 2 for a shop. */
const samplePromoters: Record<number, 1 | 2> = { 1002: 2, 1003: 1 }

export const promotion = userSlice((_world, userId) => ({
  type: samplePromoters[userId] ?? 0,
  /** Who brought this user. */
  boundTo: undefined as number | undefined,
}))

/** Part of the price that a promoter earns. */
const COMMISSION = 0.06

/** In fen; nothing for those who do not promote. */
export const commissionOn = (world: World, user: User | undefined, price: number) =>
  user && promotion(world, user.id).type ? Math.round(price * COMMISSION) : 0

const seal = (world: World, userId: number) =>
  createHmac('sha256', world.tokenKey).update(`promoter ${userId}`).digest('base64url').slice(0, 22)

/** Stands in shared links, where everybody can read it: it names a promoter and opens nothing. */
export const promoterToken = (world: World, user: User) => `${user.id}-${seal(world, user.id)}`

export function promoterOfToken(world: World, token: string): User | undefined {
  const [id, ...rest] = token.split('-')
  const user = users(world).get(Number(id))
  if (!user || !promotion(world, user.id).type) return undefined
  const [given, expected] = [Buffer.from(rest.join('-')), Buffer.from(seal(world, user.id))]
  return given.length === expected.length && timingSafeEqual(given, expected) ? user : undefined
}
