/*
 * Offers a lever that brings a friend into an existing group. The friend's order passes the same
 * checks as any other purchase, then its pieces are set aside, and it is entered in the book and
 * paid.
 */
import { act } from '../../levers'
import { orderBook } from '../../orders/book'
import { markPaid } from '../../orders/life'
import { sampleOrder } from '../../orders/samples'
import { refuse } from '../../serve'
import { stores } from '../../stores/data'
import { users } from '../../users/user'
import type { World } from '../../world'
import { groupTerms, setAside } from './buying'
import { groupOf, isMember } from './groups'

/** Somebody else takes a place in the group and pays for it at once, as he would with a phone of his own. */
function joinAsFriend(world: World, orderId: number) {
  const group = groupOf(world, orderId) ?? refuse('该团不存在')
  // Leaving out members lets the lever be pulled repeatedly, with a different friend each time.
  const friend = [...users(world).values()].findLast(({ id, sample }) => sample && !isMember(group, id))!
  const { goods, variant } = group.leader.lines[0]
  const attr = variant.attrs.map((value) => ({ ...value, attr_group_name: '' }))
  // A full or ended group is refused here, before any stock or order has changed.
  const terms = groupTerms(world, friend.id, { goods_id: group.offer.id, attr, num: 1, type: 'GROUP_BUY_C', parent_id: orderId })
  const order = sampleOrder(world, {
    id: world.nextId(),
    user: friend.id,
    hoursAgo: 0,
    state: 'to-pay',
    goods: [[goods.id, goods.variants.indexOf(variant), terms.num]],
    promotion: { kind: 'group', offer: terms.offer, price: terms.price },
    store: stores[0].id,
  })
  setAside(world, terms)
  orderBook(world).set(order.id, order)
  // A group's members are the paid orders in the book, so the place is taken only after both
  // steps.
  markPaid(world, order)
}

export const joinGroup = act('join-group', '好友参团', (world, { order_id }) => joinAsFriend(world, Number(order_id)))
