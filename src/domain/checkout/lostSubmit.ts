import { OrderStatus } from '@contract/records/order'
import type { PayableOrder } from '@contract/records/payment'
import { getData } from '@/domain/server/request'
import type { Checkout } from './checkout'
import { createSubmitMemory } from './submitMemory'

const goodsText = (goods: { goods_name: string; num: number }[]) =>
  goods.map((line) => `${line.goods_name} ${Number(line.num)}`).toSorted().join()

const partsOf = ({ goods_list }: Checkout) => goods_list.map((part) => goodsText(part.goods_list))

/** Each kind of order is looked up in a list of its own. */
const submitsOf = ({ kind: { name, orders } }: Checkout) =>
  createSubmitMemory({
    name,
    ask: () => getData(orders.list, 'GET', { status: OrderStatus.All, page: 1, ...orders.listFields }),
    ordersIn: ({ list }) =>
      list.map(({ order_id, addtime, goods_list }) => ({ id: order_id, addtime, text: goodsText(goods_list) })),
  })

export function rememberSubmit(checkout: Checkout) {
  const close = submitsOf(checkout).remember(partsOf(checkout))
  return ({ order_id, order_id_list }: Partial<PayableOrder> = {}) => close(order_id_list ?? (order_id ? [order_id] : []))
}

export const findLostOrder = (checkout: Checkout) => submitsOf(checkout).find(partsOf(checkout))
