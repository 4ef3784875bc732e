import { AfterSaleStatus, AfterSaleType } from '../../contract/records/afterSale'
import type { AfterSaleFlags } from '../../contract/records/order'
import { partnerAfterSales } from '../merchants/samples'
import { sumOf } from '../pricing/shares'
import { refuse } from '../serve'
import { slice, type World } from '../world'
import { orderBook } from './book'
import { afterSaleSamples } from './data'
import { isPromotion, type Order, type OrderLine } from './order'

const HOUR = 3_600_000

/** In ms: goods that are not sent back within this time are taken to stay with the buyer. */
const SENDING_TIME = 10 * 24 * HOUR

export interface SentParcel {
  express: string
  no: string
}

/** What a buyer wants done about one line of an order that has reached him. */
export interface AfterSale extends AfterSaleFlags {
  id: number
  order: Order
  line: OrderLine
  askedAt: number
  /** In fen. */
  amount: number
  reason: string
  photos: string[]
  agreedAt?: number
  /** The money is back with the buyer. */
  settledAt?: number
  refusal?: string
  /** The goods on their way back. */
  back?: SentParcel
  /** What the buyer gets in exchange. */
  exchange?: SentParcel
}

export const progressOf = ({ refund_type, refund_status, is_agree, is_user_send }: AfterSale): AfterSaleFlags => ({
  refund_type,
  refund_status,
  is_agree,
  is_user_send,
})

const kept = slice((world) =>
  [...afterSaleSamples, ...partnerAfterSales].map(({ order: orderId, line: place, hoursAgo, ...state }): AfterSale => {
    const order = orderBook(world).get(orderId)!
    const line = order.lines[place]
    const askedAt = world.now() - hoursAgo * HOUR
    const agreedAt = state.is_agree ? askedAt : undefined
    return { ...state, order, line, askedAt, agreedAt, amount: line.price, photos: [line.variant.picture] }
  }),
)

/** Promotions leave the buyer all the time that he needs. */
const isOverdue = ({ order, refund_status, is_user_send, agreedAt }: AfterSale, now: number) =>
  !isPromotion(order) &&
  refund_status === AfterSaleStatus.Open && !is_user_send && agreedAt !== undefined && agreedAt + SENDING_TIME <= now

/** The newest first. */
export function afterSales(world: World): AfterSale[] {
  const all = kept(world)
  for (const one of all) if (isOverdue(one, world.now())) one.refund_status = AfterSaleStatus.TimedOut
  return all
}

export const afterSaleOf = (world: World, line: OrderLine) => afterSales(world).find((known) => known.line === line)

/** The buyer has sent it back for his money. */
export function isReturned(world: World, line: OrderLine) {
  const record = afterSaleOf(world, line)
  return record?.refund_type === AfterSaleType.Return && record.refund_status === AfterSaleStatus.Agreed
}

/** What the buyer has had back of an order, in fen. */
export const refundsOf = (world: World, order: Order) =>
  sumOf(
    afterSales(world)
      .filter((one) => one.order === order && one.refund_status === AfterSaleStatus.Agreed)
      .map(({ amount }) => amount),
  )

export function withdrawAfterSale(world: World, userId: number, id: number) {
  const all = afterSales(world)
  const place = all.findIndex((known) => known.id === id && known.order.userId === userId)
  const known = all[place] ?? refuse('售后申请不存在')
  if (known.refund_status !== AfterSaleStatus.Open || known.is_user_send) refuse('该售后申请已处理，无法撤回')
  all.splice(place, 1)
}
