/*
 * Keeps a world's F codes in one list, which starts from the samples and grows through issue. A
 * claimed code belongs to a user or, until collectCodes hands it over, to a mobile number; a code
 * with neither is open to redemption. Status is worked out afresh on each call from the order, the
 * used mark and the end time.
 */
import { FCodeStatus } from '../../contract/records/fCode'
import type { Goods } from '../catalogue/goods'
import { endOfDay } from '../days'
import { orderBook } from '../orders/book'
import { isRevoked } from '../orders/order'
import { secretSigns } from '../secretSigns'
import { slice, type World } from '../world'
import type { User } from '../users/user'
import { sampleCodes, type Topic } from './data'

export interface FCode {
  id: number
  code: string
  goods: Goods
  since: number
  until: number
  userId?: number
  /** Claimed for a number that has no account yet. */
  mobile?: string
  orderId?: number
  isUsed?: boolean
}

const DAY = 86_400_000

/**
 * Days [-5, 25] start five days before the world began and end with the day 25 days after it.
 */
export const fCodes = slice((world): FCode[] =>
  sampleCodes.map(({ days: [from, to], ...code }) => ({
    ...code,
    since: world.begun + from * DAY,
    until: endOfDay(world.begun + to * DAY),
  })),
)

/** The newest first. */
export const codesOf = (world: World, user: User): FCode[] =>
  fCodes(world)
    .filter(({ userId }) => userId === user.id)
    .toReversed()

/** Hands over what was claimed for the number before it had an account. */
export function collectCodes(world: World, user: User) {
  // Codes without a number are left out first, or they would match a user whose mobile is
  // undefined.
  const waiting = fCodes(world).filter(({ mobile }) => mobile && mobile === user.mobile)
  for (const code of waiting) Object.assign(code, { userId: user.id, mobile: undefined })
}

/** An order that was called off gives the code back. */
function isUsed(world: World, { orderId, isUsed }: FCode) {
  const order = orderId ? orderBook(world).get(orderId) : undefined
  return isUsed || (!!order && !isRevoked(order))
}

export function statusOf(world: World, code: FCode) {
  // Used is settled before the end time is looked at, so a spent code does not turn into Expired
  // later.
  if (isUsed(world, code)) return FCodeStatus.Used
  return code.until < world.now() ? FCodeStatus.Expired : FCodeStatus.Unused
}

export function issue(world: World, { goods, days }: Topic, owner: Pick<FCode, 'userId' | 'mobile'>): FCode {
  const now = world.now()
  const code = { id: world.nextId(), code: `JHF${secretSigns(7)}`, goods, since: now, until: endOfDay(now + days * DAY), ...owner }
  fCodes(world).push(code)
  return code
}
