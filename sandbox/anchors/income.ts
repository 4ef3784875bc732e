/*
 * Works out what an anchor has earned with goods sold through his rooms and lets him withdraw it.
 * Earnings are not stored: they are summed anew from the order book, by way of soldBy, linesFrom
 * and earnedWith, and the withdrawals are subtracted. Those are kept per user, newest first, and
 * refused ones stay in the list without counting as taken. Amounts are in fen until yuan formats
 * them.
 */
import type { CashOffer, Commission, LiveOrder } from '../../contract/records/anchor'
import { worthOf } from '../afterSales/lines'
import { momentOf } from '../days'
import { money } from '../funds/accounts'
import { yuan } from '../money'
import { afterSaleOf, isReturned } from '../orders/afterSales'
import { orderBook } from '../orders/book'
import { isPaid, isRevoked, type Order, type OrderLine } from '../orders/order'
import { sellerSign } from '../pricing/sellers'
import { sumOf } from '../pricing/shares'
import { refuse, type UserCall } from '../serve'
import { isSentAgain } from '../withdrawals/withdrawals'
import { userSlice, type World } from '../world'
import { anchorSamples, withdrawalSamples } from './data'
import { allRooms, floorPrice } from './rooms'

/**
 * The least is for one withdrawal; the most is for all within the last 24 hours.
 */
const LEAST = 1_00
const MOST_A_DAY = 5000_00
const HOUR = 3_600_000
const DAY = 24 * HOUR
const ways = ['微信', '支付宝', '银行卡', '余额']
/**
 * An index into ways, and the one way that needs no account details.
 */
const BALANCE = 3
const [INCOME, TAKEN, REFUSED] = [1, 2, 3] as const

interface Withdrawal {
  no: string
  amount: number
  way: number
  at: number
  /** Why the money has come back. */
  refusal?: string
}

/**
 * The count is the place from the oldest, starting at 1: of two samples the newer is w1003-2 and
 * the older w1003-1, so the next is w1003-3.
 */
const numberOf = (userId: number, count: number) => `w${userId}-${count}`

/** The newest first. */
const withdrawals = userSlice((world, userId): Withdrawal[] =>
  (userId === anchorSamples[0]!.id ? withdrawalSamples : []).map(({ hoursAgo, ...sample }, i, { length }) => ({
    ...sample,
    no: numberOf(userId, length - i),
    at: world.begun - hoursAgo * HOUR,
  })),
)

/**
 * Refused money has come back, so it lowers neither the cash that is left nor the day's allowance.
 */
const takenBy = (world: World, anchorId: number) => withdrawals(world, anchorId).filter(({ refusal }) => !refusal)

/** Whoever comes from a room may buy other things along the way. */
function linesFrom(world: World, { roomId, lines }: Order, anchorId?: number) {
  const room = allRooms(world).find(({ id }) => id === roomId)
  if (!room || (anchorId !== undefined && room.anchorId !== anchorId)) return []
  // offered still holds goods that were removed from the room, so their earlier sales go on
  // counting.
  return lines.filter(({ goods }) => room.offered.has(goods.id))
}

/** What visitors of his rooms have bought there and not given back, the newest first. */
const soldBy = (world: World, anchorId: number): Order[] =>
  [...orderBook(world).values()]
    .filter((order) => isPaid(order) && !isRevoked(order) && linesFrom(world, order, anchorId).length)
    .sort((one, other) => other.placedAt - one.placedAt)

/**
 * Adds eight hours before reading the UTC date, so months turn at midnight in China: 17:00 UTC on
 * 31 May already counts for June.
 */
const monthOf = (time: number) => new Date(time + 8 * HOUR).toISOString().slice(0, 7)

export const soldThisMonth = (world: World, anchorId: number) =>
  soldBy(world, anchorId).filter(({ paidAt }) => monthOf(paidAt!) === monthOf(world.now()))

/** What the buyer has paid and not got back, above the floor price of what he has bought. */
function earnedWith(world: World, order: Order, line: OrderLine) {
  const refund = isReturned(world, line) ? afterSaleOf(world, line)!.amount : 0
  // A line priced 10000 fen with a coupon cut of 500 is worth 9500 above a floor of 8000, which
  // earns 1500. Cuts and refunds thus come out of the anchor's part, down to 0 at the lowest.
  return Math.max(0, worthOf({ order, line }) - refund - floorPrice(line.price))
}

const earnedBy = (world: World, order: Order) => sumOf(linesFrom(world, order).map((line) => earnedWith(world, order, line)))

export const incomeOf = (world: World, orders: Order[]) => sumOf(orders.map((order) => earnedBy(world, order)))

/** Nothing is left when goods have come back whose earnings he has withdrawn already. */
export const cashOf = (world: World, anchorId: number) =>
  Math.max(0, incomeOf(world, soldBy(world, anchorId)) - sumOf(takenBy(world, anchorId).map(({ amount }) => amount)))

export function liveOrder(world: World, order: Order): LiveOrder {
  const lines = linesFrom(world, order)
  // A line's price covers all its pieces: two for 5000 fen are listed at 2500 each.
  return {
    id: order.id,
    mch: sellerSign(world, order.seller),
    addtime: momentOf(order.placedAt),
    goods_list: lines.map(({ goods, variant, num, price }) => ({
      goods_pic: variant.picture,
      goods_name: goods.title,
      attr_list: variant.attrs.map(({ attr_name }) => ({ attr_name })),
      price: yuan(price / num),
      num,
    })),
    pay_price: yuan(sumOf(lines.map(({ price }) => price))),
  }
}

export function commissionRows(world: World, anchorId: number, type: number): Commission['list'] {
  const earned = soldBy(world, anchorId).map((order) => ({
    at: order.paidAt!,
    row: { id: `o${order.id}`, money: yuan(earnedBy(world, order)), status: '已入账', type: INCOME },
  }))
  const taken = withdrawals(world, anchorId).map(({ no, amount, way, at, refusal }) => ({
    at,
    row: { id: no, money: yuan(amount), status: refusal ?? `已转入${ways[way]}`, type: refusal ? REFUSED : TAKEN },
  }))
  // Sorted while the time is still a number. Type 0 keeps all rows, 1 the earnings, and both 2 and
  // 3 give all withdrawals, refused ones included.
  return [...earned, ...taken]
    .sort((one, other) => other.at - one.at)
    .map(({ at, row }) => ({ ...row, addtime: momentOf(at) }))
    .filter((row) => !type || (row.type === INCOME) === (type === INCOME))
}

const takenToday = (world: World, anchorId: number) =>
  sumOf(takenBy(world, anchorId).flatMap(({ at, amount }) => (at > world.now() - DAY ? amount : [])))

export const cashOffer = (world: World, anchorId: number): CashOffer => ({
  cash_money: yuan(cashOf(world, anchorId)),
  service_content: yuan(MOST_A_DAY),
  least_money: yuan(LEAST),
  pay_type: { wechat: 1, alipay: 1, bank: 1, balance: 1 },
  cash_no: numberOf(anchorId, withdrawals(world, anchorId).length + 1),
})

/** Each number pays once. */
export function withdraw({ world, user, body }: UserCall) {
  const no = body.text('cash_no')
  // Rounding removes the floating-point error: 19.99 * 100 is 1998.9999999999998.
  const amount = Math.round(body.number('money') * 100)
  // Comes before the number is compared, because a repeat carries one that is used up and would be
  // told that the page has expired.
  if (isSentAgain(withdrawals(world, user.id), no, amount)) return
  if (no !== cashOffer(world, user.id).cash_no) refuse('页面已过期，请重新进入')
  const way = body.number('type', -1)
  if (!ways[way]) refuse('请选择提现方式')
  if (amount < LEAST) refuse(`最少提现${yuan(LEAST)}元`)
  if (amount > cashOf(world, user.id)) refuse('可提现佣金不足')
  if (amount + takenToday(world, user.id) > MOST_A_DAY) refuse(`每日最多提现${yuan(MOST_A_DAY)}元`)
  if (way !== BALANCE && !(body.text('name') && body.text('account'))) refuse('请填写收款账户')
  withdrawals(world, user.id).unshift({ no, amount, way, at: world.now() })
  // The other ways leave just the record.
  if (way === BALANCE) money.book(world, user.id, amount, '直播佣金提现')
}
