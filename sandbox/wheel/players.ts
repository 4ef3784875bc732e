import type { DrawResult } from '../../contract/records/wheel'
import { dayOf } from '../days'
import { ordersOf } from '../orders/book'
import { isPaid, isRevoked, type Order } from '../orders/order'
import { slice, userSlice, type World } from '../world'
import { ORDER_FROM, tasks, type Wheel } from './data'

/** How far a user has come with the wheel. */
export const player = userSlice(() => ({
  /** Earned by tasks; they keep. */
  turns: 0,
  /** The day on which the free turn was taken, and the one on which he was last reminded of it. */
  freeTurnOn: '',
  remindedOn: '',
  sharedOn: { day: '', times: 0 },
  /** By the number that the app gave to each. */
  draws: new Map<string, DrawResult>(),
  browsing: { is_completed_browse: 0, is_confirm_complete: 0 },
  /** Turns that he has not been told of. */
  news: { invite: 0, with_a_gift: 0 },
  /** Who have joined through his links. */
  friends: 0,
  /** Orders and visits that have brought a turn. */
  counted: new Set<string>(),
}))

/** Of real orders only: those of the sample data are older than the wheel. */
const FIRST_ORDER = 100_000

export const earnsTurn = (order: Order) =>
  order.id > FIRST_ORDER && !order.isPrize && isPaid(order) && !isRevoked(order) && order.due + order.balance + order.giftCard >= ORDER_FROM

/** What keeps somebody out of a wheel, if anything does. */
export function missingFor({ asksFor }: Wheel, world: World, userId: number) {
  const has = { friend: player(world, userId).friends > 0, order: ordersOf(world, userId).some(earnsTurn) }
  return asksFor && !has[asksFor] ? asksFor : undefined
}

export function countOrder(world: World, { id, userId }: Order) {
  const me = player(world, userId)
  if (me.counted.has(`order ${id}`)) return
  me.counted.add(`order ${id}`)
  me.turns += tasks.order.add
  me.news.with_a_gift += tasks.order.add
}

export function turnsLeft(world: World, userId: number) {
  for (const order of ordersOf(world, userId)) if (earnsTurn(order)) countOrder(world, order)
  const { turns, freeTurnOn } = player(world, userId)
  return turns + (freeTurnOn === dayOf(world.now()) ? 0 : 1)
}

/** The free turn goes first, since it does not keep. */
export function takeTurn(world: World, userId: number) {
  const me = player(world, userId)
  const today = dayOf(world.now())
  if (me.freeTurnOn === today) me.turns--
  else me.freeTurnOn = today
}

/** A link that somebody has shared. */
interface SharedLink {
  id: number
  userId: number
  type: number
  wheel: number
  at: number
}

export const sharedLinks = slice(() => new Map<number, SharedLink>())
