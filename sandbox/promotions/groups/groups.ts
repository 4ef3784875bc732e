import { GroupStatus } from '../../../contract/records/groupOrder'
import { orderBook } from '../../orders/book'
import { isPaid, isRevoked, offerOf, type Order } from '../../orders/order'
import { users } from '../../users/user'
import type { World } from '../../world'
import { findGroupBuy, type GroupBuy, type GroupSize } from './data'

/** In ms: a group that has not filled by then fails. */
const GROUP_TIME = 24 * 3_600_000

/** All that is known of a group follows from its orders. */
export interface Group {
  /** Its order names the group. */
  leader: Order
  offer: GroupBuy
  size: GroupSize
  /** Those who have paid, the leader first. */
  members: Order[]
  missing: number
  endsAt: number
}

type Orders = Map<number, Order>

/** The order of whoever opened the group that this one is for. */
function leaderOf(orders: Orders, order: Order) {
  const terms = offerOf(order, 'group')
  if (!terms || terms.isAlone) return undefined
  return terms.parentId ? orders.get(terms.parentId) : order
}

export function groupIn(orders: Orders, order: Order): Group | undefined {
  const leader = leaderOf(orders, order)
  const terms = leader && offerOf(leader, 'group')
  const offer = terms && findGroupBuy(terms.groupBuyId)
  const size = offer?.sizes.find(({ id }) => id === terms?.size)
  if (!leader?.paidAt || !offer || !size) return undefined
  const members = [...orders.values()]
    .filter((one) => isPaid(one) && leaderOf(orders, one) === leader)
    .sort((one, other) => one.paidAt! - other.paidAt! || one.id - other.id)
    .slice(0, size.people)
  return { leader, offer, size, members, missing: size.people - members.length, endsAt: leader.paidAt + GROUP_TIME }
}

/** When the group that the order is for has to be full. */
export const groupEnd = (orders: Orders, order: Order) => (leaderOf(orders, order)?.paidAt ?? Infinity) + GROUP_TIME

export function groupOf(world: World, orderId: number): Group | undefined {
  const orders = orderBook(world)
  const order = orders.get(orderId)
  return order && groupIn(orders, order)
}

export const hasFailed = ({ missing, endsAt }: Group, now: number) => missing > 0 && endsAt <= now

export const isForming = (group: Group, now: number) => group.missing > 0 && !hasFailed(group, now)

/** Whoever buys alone has a group that is complete from the start. */
export function groupStatus(world: World, order: Order) {
  const group = groupOf(world, order.id)
  if (!isPaid(order)) return GroupStatus.ToPay
  if (!group?.missing) return GroupStatus.Complete
  return isRevoked(order) ? GroupStatus.Failed : GroupStatus.Forming
}

export const isMember = ({ members }: Group, userId?: number) => members.some((order) => order.userId === userId)

/** Those that somebody can still join, the ones that need him most urgently first. */
export function openGroups(world: World, now: number, offer?: GroupBuy): Group[] {
  const orders = orderBook(world)
  return [...orders.values()]
    .filter((order) => leaderOf(orders, order) === order)
    .flatMap((order) => groupIn(orders, order) ?? [])
    .filter((group) => isForming(group, now) && (!offer || group.offer === offer))
    .sort((one, other) => one.endsAt - other.endsAt)
}

/** Everybody who has paid for the offer, in a group or alone, the last one first. */
export function buyersOf(world: World, offer: GroupBuy) {
  const buyers = [...orderBook(world).values()]
    .filter((order) => isPaid(order) && offerOf(order, 'group')?.groupBuyId === offer.id)
    .sort((one, other) => other.paidAt! - one.paidAt!)
    .map(({ userId }) => userId)
  return [...new Set(buyers)].flatMap((id) => users(world).get(id) ?? [])
}
