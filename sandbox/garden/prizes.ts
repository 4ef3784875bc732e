/*
 * Works out where a prize leads, whether it has been exchanged, and which prize an order for
 * garden goods may use. Exchange is not stored as a flag: it follows from the order behind
 * `orderId`, so the link, the record and `prizeFor` all change together when that order is
 * revoked.
 */
import type { FarmReward, StagePrize } from '../../contract/records/farm'
import { momentOf } from '../days'
import { orderBook } from '../orders/book'
import { isRevoked } from '../orders/order'
import type { Article } from '../pricing/articles'
import { refuse } from '../serve'
import type { World } from '../world'
import { stages } from './data'
import { gardenOf, type Reward } from './garden'

/** An order that was called off gives the prize back. */
function orderOf(world: World, { orderId }: Reward) {
  const order = orderId ? orderBook(world).get(orderId) : undefined
  return order && !isRevoked(order) ? order : undefined
}

/** Where a prize is used, ordered or, once ordered, followed. */
export function rewardLink(world: World, reward: Reward) {
  // Points and coupons are sorted out first, so below these lines the reward surely has goods.
  if (reward.points) return '/pages/integral-mall/index/index'
  if (!reward.goods) return '/pages/coupon/coupon'
  const order = orderOf(world, reward)
  return order ? `/pages/orderDetail/orderDetail?order_id=${order.id}` : `/pages/goods/goods?id=${reward.goods.id}`
}

export const rewardRecord = (world: World, reward: Reward): FarmReward => ({
  goods_name: reward.name,
  addtime: momentOf(reward.wonAt),
  type: reward.type,
  is_exchange: orderOf(world, reward) ? 1 : 0,
  url: rewardLink(world, reward),
})

export const stagePrizes = stages.map(({ name, prize }, key): StagePrize => ({
  key,
  stage_name: name,
  stage_goods_name: prize.name,
}))

/** The prize that these articles are; undefined for goods that anybody can buy. */
export function prizeFor(world: World, userId: number, articles: Article[]): Reward | undefined {
  const grown = articles.find(({ goods }) => goods.family.grown)
  if (!grown) return undefined
  // Goods are compared as objects, not by id, so a reward must hold the same catalogue entry as
  // the article.
  const won = gardenOf(world, userId).rewards.filter(({ goods }) => goods === grown.goods)
  if (!won.length || articles.length > 1) refuse('枸杞成熟后才能兑换，快去草药园看看吧')
  // Rewards stand newest first, so the newest one without a valid order is taken.
  return won.find((reward) => !orderOf(world, reward)) ?? refuse('该奖励已兑换，请在订单列表中查看')
}
