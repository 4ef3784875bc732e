/*
 * Turns a short table of groups into sample orders for the shop. A row names an offer, a size and
 * its buyers, and expands into one order per buyer, tied together by the leader's order id.
 */
import type { SampleOrder } from '../../orders/data'
import { findGoods } from '../../catalogue/goods'
import { findGroupBuy } from './data'
import { groupPrice } from './offers'

interface SampleGroup {
  offer: number
  /** Its place among the sizes of the offer. */
  size?: number
  hoursAgo: number
  /** The leader first. */
  orders: [id: number, user: number][]
  state: SampleOrder['state']
}

const HOUR_APART = 0.2

/**
 * The row with hoursAgo 9 and orders 4212, 4213, 4214 gives orders 9, 8.8 and 8.6 hours old; the
 * first has parentId 0, the others 4212.
 */
function ordersOf({ offer: offerId, size: place = 0, hoursAgo, orders, state }: SampleGroup): SampleOrder[] {
  // An offer id that the group data lacks breaks the building of the samples, as nothing here
  // handles a miss.
  const offer = findGroupBuy(offerId)!
  // The row gives a position, while the order stores the id of the size found there.
  const size = offer.sizes[place]
  const price = groupPrice(size, findGoods(offer.goods)!.variants[0])
  const [[leader]] = orders
  return orders.map(([id, user], i) => ({
    id,
    user,
    hoursAgo: hoursAgo - i * HOUR_APART,
    state,
    goods: [[offer.goods, 0, 1]],
    promotion: { kind: 'group', price, offer: { groupBuyId: offerId, size: size.id, parentId: i ? leader : 0 } },
    ...(user > 2000 && { store: 9000 }),
  }))
}

/** One waits for a friend, one is on its way, one has failed; strangers' groups can be joined. */
const groups: SampleGroup[] = [
  { offer: 2, hoursAgo: 5, orders: [[4201, 1001], [4202, 2008]], state: 'to-ship' },
  { offer: 3, hoursAgo: 40, orders: [[4203, 1001], [4204, 1002]], state: 'shipped' },
  { offer: 8, hoursAgo: 52, orders: [[4205, 1001]], state: 'refunded' },
  { offer: 1, hoursAgo: 22.5, orders: [[4211, 2001]], state: 'to-ship' },
  { offer: 1, size: 2, hoursAgo: 9, orders: [[4212, 2005], [4213, 2002], [4214, 2012]], state: 'to-ship' },
  { offer: 1, hoursAgo: 3, orders: [[4215, 1002]], state: 'to-ship' },
  { offer: 4, hoursAgo: 14, orders: [[4216, 2013], [4217, 2006], [4218, 2003]], state: 'to-ship' },
  { offer: 5, hoursAgo: 7, orders: [[4219, 2017]], state: 'to-ship' },
  { offer: 10, hoursAgo: 12, orders: [[4220, 2007], [4221, 2016]], state: 'to-ship' },
]

export const groupSamples = () => groups.flatMap(ordersOf)
