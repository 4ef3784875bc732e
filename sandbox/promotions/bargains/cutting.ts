/*
 * Starts bargains and brings their price down. startBargain either returns the user's running
 * bargain on the goods or makes a new one with his own first cut, and friends' cuts go through the
 * same cut function. Each cut lowers the price and records the amount together, which other code
 * relies on to work out the full price.
 */
import { stockOf } from '../../catalogue/shelves'
import { orderBook } from '../../orders/book'
import { awaitsPayment } from '../../orders/order'
import { chance } from '../../pictures/chance'
import { refuse } from '../../serve'
import type { World } from '../../world'
import { activityTime, offeredBargain } from './offers'
import { bargainBook, bargainsOf, isRunning, type Bargain } from './running'

const LASTS = 24 * 3_600_000

/** Amounts vary; everybody gets something, and the last one takes the exact rest. */
function nextAmount({ id, price, least, friends, cuts }: Bargain) {
  const left = price - least
  const missing = friends - cuts.length
  if (missing <= 1) return left
  const amount = Math.round((left / missing) * chance(`cut ${id} ${cuts.length}`).number(0.5, 1.5))
  // At least one fen is left for each friend still to come. With 1000 left and 4 missing, the
  // average is 250, the draw gives about 125 to 375, and the cap is 997.
  return Math.max(1, Math.min(amount, left - missing + 1))
}

export const mayCut = (bargain: Bargain, userId: number, now: number) =>
  isRunning(bargain, now) && bargain.price > bargain.least && !bargain.cuts.some((cut) => cut.userId === userId)

/** Everybody brings the price down once, however often he comes. */
export function cut(bargain: Bargain, userId: number, now: number) {
  // Returning quietly lets callers try a cut on every visit.
  if (!mayCut(bargain, userId, now)) return
  const amount = nextAmount(bargain)
  bargain.price -= amount
  bargain.cuts.push({ userId, amount, at: now })
}

/** Whoever has a bargain on these goods goes on with it. */
export function startBargain(world: World, userId: number, goodsId: number): Bargain {
  const { offer, goods, variant, least } = offeredBargain(world, goodsId)
  const now = world.now()
  const own = bargainsOf(world, userId).filter((bargain) => bargain.goods === goods)
  const running = own.find((bargain) => isRunning(bargain, now))
  if (running) return running
  // Ended bargains count too, since an order ends its bargain; orders no longer in the book are
  // skipped.
  const orders = own.flatMap(({ order }) => (order && orderBook(world).get(order.id)) ?? [])
  if (orders.some(awaitsPayment)) refuse('您有一笔该商品的砍价订单待付款，请先付款或取消')
  const { start, end } = activityTime(offer, now)
  if (now < start) refuse('活动尚未开始')
  if (!stockOf(world, variant)) refuse('商品已抢光')

  // An evening offer begun at 22:00 ends at midnight, after 2 hours instead of 24.
  const bargain: Bargain = {
    id: world.nextId(),
    userId,
    goods,
    variant,
    price: variant.price,
    least,
    friends: offer.cuts,
    cuts: [],
    endsAt: Math.min(now + LASTS, end),
  }
  cut(bargain, userId, now)
  bargainBook(world).set(bargain.id, bargain)
  return bargain
}
