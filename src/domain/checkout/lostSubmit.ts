import { OrderStatus } from '@contract/records/order'
import type { PayableOrder } from '@contract/records/payment'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import type { Checkout } from './checkout'
import { createSubmitMemory } from './submitMemory'

const goodsText = (goods: { goods_name: string; num: number }[]) =>
  goods.map((line) => `${line.goods_name} ${Number(line.num)}`).toSorted().join()

const partsOf = ({ goods_list }: Checkout) => goods_list.map((part) => goodsText(part.goods_list))

const submits = createSubmitMemory({
  name: '',
  ask: () => getData(apiTable.order.list, 'GET', { status: OrderStatus.All, page: 1, is_add_wheel: 1 }),
  ordersIn: ({ list }) =>
    list.map(({ order_id, addtime, goods_list }) => ({ id: order_id, addtime, text: goodsText(goods_list) })),
})

export function rememberSubmit(checkout: Checkout) {
  const close = submits.remember(partsOf(checkout))
  return ({ order_id, order_id_list }: Partial<PayableOrder> = {}) => close(order_id_list ?? (order_id ? [order_id] : []))
}

export const findLostOrder = (checkout: Checkout) => submits.find(partsOf(checkout))
