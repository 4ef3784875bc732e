import type { DistributionOrderItem, TeamMemberItem } from '../../contract/records/distribution'
import { commissionsOf, isCredited, leftOf, paidForGoods, type Commission } from '../commission/earnings'
import { tieOf, uplineOf } from '../commission/ties'
import { momentOf } from '../days'
import { yuan } from '../money'
import { ordersOf } from '../orders/book'
import { awaitsPayment, isPaid, isRevoked } from '../orders/order'
import { stateText } from '../orders/orderFlags'
import { sumOf } from '../pricing/shares'
import { users } from '../users/user'
import type { World } from '../world'

/** Those whom a distributor has brought, and at the levels below whom they have brought in turn. The newest first. */
export function teamOf(world: World, userId: number, level: number): TeamMemberItem[] {
  return [...users(world).values()]
    .filter(({ id }) => {
      const { scheme, ids } = uplineOf(world, id)
      return scheme === 'distributor' && ids[level] === userId
    })
    .map((member) => ({ member, since: tieOf(world, member.id)!.since }))
    .sort((one, other) => other.since - one.since)
    .map(({ member: { id, avatar_url, nickname }, since }) => {
      const bought = ordersOf(world, id, 'any').filter((order) => isPaid(order) && !isRevoked(order))
      return { id, avatar_url, nickname, time: momentOf(since), price: yuan(sumOf(bought.map(paidForGoods))), count: bought.length }
    })
}

const tabs: ((one: Commission) => boolean)[] = [
  isCredited,
  (one) => !isCredited(one) && !awaitsPayment(one.order),
  ({ order }) => awaitsPayment(order),
]

function shareStatus(one: Commission) {
  if (one.takenBack.some(({ amount }) => amount)) return leftOf(one) ? '部分扣回' : '已扣回'
  return isCredited(one) ? '已分成' : '未分成'
}

function orderItem(world: World, one: Commission): DistributionOrderItem {
  const { order } = one
  const { avatar_url = '', nickname = '' } = users(world).get(order.userId) ?? {}
  return {
    order_no: order.no,
    status: stateText(order, world.now()),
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

export const teamOrders = (world: World, userId: number, tab: number): DistributionOrderItem[] =>
  commissionsOf(world, userId, 'distributor')
    .filter(tabs[tab] ?? tabs[0])
    .map((one) => orderItem(world, one))
