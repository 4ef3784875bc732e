import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import { OrderStatus, type OrderRow } from '@contract/records/order'
import type { PayableOrder } from '@contract/records/payment'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { storedUser } from '@/domain/session/user'
import { showToast } from '@/platform/toast'
import { keepSubmits, readSubmits, type OpenSubmit } from '@/store/openSubmits'
import { serverNow } from '@/store/serverClock'
import { shopTime } from '@/utils/dates'
import type { Checkout } from './checkout'

/** How far the server's clocks may lie apart, in ms. */
const CLOCK_DIFFERENCE = 10 * 60_000
/** More orders than anybody places within that time. */
const KNOWN = 50

const goodsText = (goods: { goods_name: string; num: number }[]) =>
  goods.map((line) => `${line.goods_name} ${Number(line.num)}`).toSorted().join()

const partsOf = ({ goods_list }: Checkout) => goods_list.map((part) => goodsText(part.goods_list))

const user = () => String(storedUser()?.id ?? '')

/**
 * Written down before an order leaves, since nobody knows whether page and app will see its answer. Answers what has to
 * be called with the orders that it brings.
 */
export function rememberSubmit(checkout: Checkout) {
  const { open, known } = readSubmits()
  const id = user()
  keepSubmits({ open: { ...open, [id]: { sentAt: serverNow(), parts: partsOf(checkout) } }, known })
  return ({ order_id, order_id_list }: Partial<PayableOrder> = {}) =>
    closeSubmit(id, order_id_list ?? (order_id ? [order_id] : []))
}

/** Orders that are accounted for cannot be a lost one any more. */
function closeSubmit(id: string, orders: Id[]) {
  const { open, known } = readSubmits()
  keepSubmits({ open: { ...open, [id]: undefined }, known: [...known, ...orders.map(String)].slice(-KNOWN) })
}

const isFrom = ({ addtime, goods_list }: OrderRow, { sentAt, parts }: OpenSubmit) =>
  shopTime(addtime) > sentAt - CLOCK_DIFFERENCE && parts.includes(goodsText(goods_list))

const isSame = (parts: string[], others: string[]) => parts.toSorted().join('\n') === others.toSorted().join('\n')

/**
 * Whether the server has taken an order of this user whose answer got lost, and whether that held the goods of this
 * checkout. Undefined when the server does not tell.
 */
export async function findLostOrder(checkout: Checkout): Promise<'none' | 'same' | 'other' | undefined> {
  const id = user()
  const lost = readSubmits().open[id]
  if (!lost) return 'none'
  const query = { status: OrderStatus.All, page: 1, is_add_wheel: 1 }
  const reply = await unlessLost(getData(apiTable.order.list, 'GET', query))
  // Whoever has to log in first orders nothing until then.
  if (reply?.code === LOGIN_ENDED) return 'none'
  if (reply?.code) void showToast({ title: reply.msg ?? '' })
  if (reply?.code !== 0) return undefined
  const { known } = readSubmits()
  const found = reply.data.list.filter((row) => !known.includes(String(row.order_id)) && isFrom(row, lost))
  closeSubmit(
    id,
    found.map(({ order_id }) => order_id),
  )
  if (!found.length) return 'none'
  return isSame(lost.parts, partsOf(checkout)) ? 'same' : 'other'
}
