import type { Id } from '@contract/records/id'
import type { PayableOrder } from '@contract/records/payment'
import { OrderStatus, type OrderRow } from '@contract/records/order'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { showToast } from '@/platform/toast'
import type { Checkout, ShopPart } from './checkout'

/** How far the clocks of phone and server may lie apart, in ms. */
const CLOCK_DIFFERENCE = 10 * 60_000

/** Orders whose answer did arrive cannot be the lost one. */
const answered = new Set<string>()

export const rememberAnswered = ({ order_id, order_id_list = [] }: PayableOrder) =>
  [order_id, ...order_id_list].forEach((id: Id | undefined) => answered.add(String(id)))

const goodsText = (goods: { goods_name: string; num: number }[]) =>
  goods.map((line) => `${line.goods_name} ${Number(line.num)}`).toSorted().join()

const isFrom = ({ order_id, addtime, goods_list }: OrderRow, part: ShopPart, sentAt: number) =>
  !answered.has(String(order_id)) &&
  new Date(addtime.replaceAll('-', '/')).getTime() > sentAt - CLOCK_DIFFERENCE &&
  goodsText(goods_list) === goodsText(part.goods_list)

/** Whether the server has taken an order whose answer got lost; undefined when it cannot be reached. */
export async function wasTaken({ goods_list, lostSubmit }: Checkout) {
  const query = { status: OrderStatus.All, page: 1, is_add_wheel: 1 }
  const reply = await unlessLost(getData(apiTable.order.list, 'GET', query))
  if (reply?.code) void showToast({ title: reply.msg ?? '' })
  if (reply?.code !== 0) return undefined
  return reply.data.list.some((row) => goods_list.some((part) => isFrom(row, part, lostSubmit)))
}
