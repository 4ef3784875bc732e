/*
 * Turns the commissions of one user into the rows of his order list. The commissions come from
 * earnings.ts with the newest order first, a tab may narrow them, and the rest become rows in the
 * same order.
 */
import type { DistributionOrderItem } from '../../contract/records/distribution'
import { yuan } from '../money'
import { awaitsPayment } from '../orders/order'
import { stateText } from '../orders/orderFlags'
import { users } from '../users/user'
import type { World } from '../world'
import { leftOf } from './credit'
import { commissionsOf, isCredited, type Commission } from './earnings'
import type { Scheme } from './ties'

/**
 * The place is the tab's number. A number outside 0 to 2 finds no test here, and sharedOrders then
 * keeps all rows.
 */
const tabs: ((one: Commission) => boolean)[] = [
  isCredited,
  (one) => !isCredited(one) && !awaitsPayment(one.order),
  ({ order }) => awaitsPayment(order),
]

function shareStatus(one: Commission) {
  // Refunds that took back 0 do not count. Of 600 fen, 200 taken back leaves 400 and reads 部分扣回;
  // 600 taken back leaves 0 and reads 已扣回.
  if (one.takenBack.some(({ amount }) => amount)) return leftOf(one) ? '部分扣回' : '已扣回'
  return isCredited(one) ? '已分成' : '未分成'
}

function orderItem(world: World, one: Commission): DistributionOrderItem {
  const { order } = one
  const { avatar_url = '', nickname = '' } = users(world).get(order.userId) ?? {}
  return {
    order_no: order.no,
    status: stateText(world, order),
    avatar_url,
    nickname,
    share_status: shareStatus(one),
    share_money: yuan(leftOf(one)),
    orderDetail: order.lines.map(({ goods, variant, num }) => ({
      cover_pic: variant.picture,
      goods_pic: goods.pictures[0],
      name: goods.title,
      num,
    })),
  }
}

/** What has been bought by those whom somebody has brought; a tab leaves the orders that have come so far. */
export const sharedOrders = (world: World, userId: number, scheme: Scheme, tab?: number): DistributionOrderItem[] =>
  commissionsOf(world, userId, scheme)
    .filter((tab !== undefined && tabs[tab]) || (() => true))
    .map((one) => orderItem(world, one))
