/*
 * Ties the life of a group-buy order to the state of its group. The handlers look the group up
 * from the order when they are called and keep nothing themselves, so the answers follow the order
 * book and the clock.
 */
import { orderBook } from '../../orders/book'
import { backToShelf, type OrderRules } from '../../orders/kinds'
import { callOff } from '../../orders/life'
import { awaitsPayment, offerOf, type Order } from '../../orders/order'
import { sumOf } from '../../pricing/shares'
import type { World } from '../../world'
import { findGroupBuy } from './data'
import { joinGroup } from './friends'
import { groupEnd, groupIn, groupOf, isForming } from './groups'
import { takePieces } from './offers'

const piecesIn = ({ lines }: Order) => sumOf(lines.map(({ num }) => num))

/**
 * The text is the objection to shipping or revoking; an order without a group gets undefined,
 * hence no objection.
 */
const whileForming = (text: string) => (world: World, order: Order) => {
  const group = groupOf(world, order.id)
  return group && isForming(group, world.now()) ? text : undefined
}

/** Nobody shall pay for a place that is taken, nor for a second one of his own. */
function closeOtherBills(world: World, paid: Order) {
  const group = groupOf(world, paid.id)
  if (!group) return
  // A late payer loses his own order, and the group's other bills stay untouched.
  const isLate = !group.members.includes(paid) || group.endsAt <= paid.paidAt!
  if (isLate) return callOff(world, paid)
  for (const order of orderBook(world).values()) {
    // With no place missing, any unpaid order of the group goes; before that, just the payer's own
    // further ones.
    const isInVain = !group.missing || order.userId === paid.userId
    if (isInVain && awaitsPayment(order) && offerOf(order, 'group')?.parentId === group.leader.id) callOff(world, order)
  }
}

export const groupRules: Partial<OrderRules> = {
  paid: closeOtherBills,
  givenBack(world, order) {
    backToShelf(world, order)
    const terms = offerOf(order, 'group')
    const size = findGroupBuy(terms?.groupBuyId ?? 0)?.sizes.find(({ id }) => id === terms?.size)
    // The negative count puts pieces back: an order of 2 passes -2.
    if (size && !terms?.isAlone) takePieces(world, size, -piecesIn(order))
  },
  failedAt(orders, order, now) {
    // Asked before each request, and counting members takes a while.
    if (groupEnd(orders, order) > now) return undefined
    // A group that filled up has not failed, so its passed end yields undefined.
    const group = groupIn(orders, order)
    return group?.missing ? group.endsAt : undefined
  },
  deskActs(world, order) {
    const group = groupOf(world, order.id)
    return group && isForming(group, world.now()) ? [joinGroup] : []
  },
  mayShip: whileForming('拼团成功后才能发货'),
  mayRevoke: whileForming('拼团进行中，未成团会自动退款'),
}
