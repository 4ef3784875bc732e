/*
 * Turns what the app sends as a chat message into the content that the conversation keeps.
 * contentIn chooses by the kind of message; goods and orders are looked up by id, so the titles,
 * prices and pictures on their cards come from the server's own records. Input that fails its
 * check ends in refuse. consultedOrder describes a whole order, and orderCard narrows that to one
 * of its goods.
 */
import { ChatKind, type ChatRecord, type ConsultedOrder, type OrderCard, type TestCard } from '../../contract/records/pharmacistChat'
import { goodsIn } from '../catalogue/addedGoods'
import { shownPrice } from '../catalogue/listings'
import { momentOf } from '../days'
import type { Fields } from '../fields'
import { yuan } from '../money'
import { afterSaleOf } from '../orders/afterSales'
import { ownOrder } from '../orders/book'
import { awaitsPayment, isConfirmed, isShipped, type Order, type OrderKind } from '../orders/order'
import { refuse } from '../serve'
import { keptFile } from '../uploads'
import type { World } from '../world'

/**
 * Compared with the string's length, which counts UTF-16 units, so many emoji count as two.
 */
const LONGEST = 1000
const MOST_PICTURES = 9

/**
 * The order of the tests matters: a single line with an after-sale case makes the whole order 4,
 * however far it has come. Otherwise 0 is unpaid, 1 paid but not shipped, 2 shipped and 3
 * confirmed.
 */
function statusOf(world: World, order: Order) {
  if (order.lines.some((line) => afterSaleOf(world, line))) return 4
  if (awaitsPayment(order)) return 0
  if (!isShipped(order)) return 1
  return isConfirmed(order) ? 3 : 2
}

/** Where the server keeps them, which tells the app the page of each. */
const tables: Record<OrderKind, Pick<ConsultedOrder, 'from_table' | 'type'>> = {
  shop: { from_table: 'order', type: 0 },
  bargain: { from_table: 'order', type: 2 },
  flash: { from_table: 'ms_order', type: 0 },
  group: { from_table: 'pt_order', type: 0 },
  points: { from_table: 'integral_order', type: 0 },
  topUp: { from_table: 'order', type: 0 },
}

/**
 * total_price is the price of the line as stored, not multiplied by num: a price of 1250 with num
 * 3 goes out as yuan(1250).
 */
export const consultedOrder = (world: World, order: Order): ConsultedOrder => ({
  id: order.id,
  order_no: order.no,
  order_num: order.no,
  status: statusOf(world, order),
  addtime: momentOf(order.placedAt),
  ...tables[order.kind],
  goods_list: order.lines.map(({ goods, variant, price, num }) => ({
    goods_id: goods.id,
    goods_name: goods.title,
    total_price: yuan(price),
    num,
    pic: variant.picture,
    attr: JSON.stringify(variant.attrs),
  })),
})

/**
 * The ids come from the app's JSON and may be text, so both are converted. A missing goods_id
 * becomes NaN, which equals nothing, and the card is refused.
 */
function orderCard(world: World, userId: number, wanted: { order_id?: number; goods_id?: number }): OrderCard {
  const { goods_list, order_num, addtime, ...order } = consultedOrder(world, ownOrder(world, userId, Number(wanted.order_id), 'any'))
  const line = goods_list.find(({ goods_id }) => goods_id === Number(wanted.goods_id)) ?? refuse('订单中没有该商品')
  const { goods_id, goods_name, total_price, num, pic } = line
  return {
    id: order.id,
    order_num,
    status: order.status,
    add_time: addtime,
    from_table: order.from_table,
    type: order.type,
    goods: { goods_id, goods_name, one_total_price: total_price, num, pic },
  }
}

/**
 * Addresses that are no longer kept drop out before counting. Ten sent with two unknown leave
 * eight, which pass; none left, or more than nine, is refused.
 */
function pictures(world: World, sent: unknown[]) {
  const known = sent.map(String).filter((address) => keptFile(world, address))
  return known.length && known.length <= MOST_PICTURES ? known : refuse('图片已失效，请重新发送')
}

/**
 * Uses the first entry only and copies three fields from it, dropping whatever else was sent. An
 * empty list counts as an empty card, refused because symptom is required; the other two may be
 * empty.
 */
function testCards(sent: unknown[]): TestCard[] {
  const { main_symptom = '', primary_symptom = '', symptom = '' } = (sent[0] ?? {}) as Partial<TestCard>
  const isText = [main_symptom, primary_symptom, symptom].every((text) => typeof text === 'string')
  return isText && symptom ? [{ main_symptom, primary_symptom, symptom }] : refuse('自测结果有误')
}

/**
 * The card keeps the name, picture and price of this moment, so a later price change does not
 * alter the message.
 */
function goodsCards(world: World, id: number) {
  const goods = goodsIn(world, id) ?? refuse('商品不存在或已下架')
  return [{ id: goods.id, name: goods.title, cover_pic: goods.pictures[0], price: shownPrice(goods) }]
}

/** The app names goods and orders; the conversation keeps what they are. */
export function contentIn(world: World, userId: number, kind: number, body: Fields): ChatRecord['user_content'] {
  // Parsed only on demand, because user_content is plain text for one kind and a single object for
  // orders.
  const list = () => body.json<unknown[]>('user_content', [])
  if (kind === ChatKind.Text) {
    const text = body.text('user_content')
    if (!text) refuse('请输入内容')
    return text.length > LONGEST ? refuse(`一次最多发送${LONGEST}个字`) : text
  }
  if (kind === ChatKind.Goods) return goodsCards(world, Number(list()[0]))
  if (kind === ChatKind.Pictures) return pictures(world, list())
  if (kind === ChatKind.Order) return [orderCard(world, userId, body.json('user_content', {}))]
  return kind === ChatKind.SelfTest ? testCards(list()) : refuse('暂不支持发送该内容')
}
