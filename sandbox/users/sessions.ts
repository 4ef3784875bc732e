import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto'
import { slice, type World } from '../world'
import { users, type User } from './user'

/** Logins stand in the signed token itself; only their end has to be remembered. */
const ended = slice(() => ({ tokens: new Set<string>(), usersBefore: new Map<number, number>() }))

let lastMoment = 0

/** Tells apart what happens within one millisecond. */
const moment = () => (lastMoment = Math.max(lastMoment + 1, Date.now()))

const seal = (world: World, user: User, login: string) =>
  createHmac('sha256', world.tokenKey + (user.sample ? '' : world.birthmark))
    .update(`${user.id}.${login}`)
    .digest('base64url')

export function openLogin(world: World, user: User): string {
  const login = `${moment().toString(36)}-${randomBytes(6).toString('hex')}`
  return `${user.id}.${login}.${seal(world, user, login)}`
}

export function userOfToken(world: World, token: string): User | undefined {
  const [id = '', login = '', sealed = ''] = token.split('.')
  const user = users(world).get(Number(id))
  if (!user || ended(world).tokens.has(token)) return undefined
  const expected = Buffer.from(seal(world, user, login))
  const given = Buffer.from(sealed)
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined
  const openedAt = parseInt(login, 36)
  return openedAt > (ended(world).usersBefore.get(user.id) ?? 0) ? user : undefined
}

export function endLogin(world: World, token: string) {
  ended(world).tokens.add(token)
}

export function endLogins(world: World, userId: number) {
  ended(world).usersBefore.set(userId, moment())
}
