/*
 * Connects a checkout with the submit memory, which finds orders whose answer got lost. Wanted
 * goods and listed orders are both turned into texts by `goodsText`, so they can be compared.
 * `rememberSubmit` belongs before sending and returns the key along with a `close` for the
 * outcome, `findLostOrder` looks for an order that matches the same wish.
 */
import { OrderStatus, type OrderRowGoods } from '@contract/records/order'
import type { PayableOrder } from '@contract/records/payment'
import { isCalledOff } from '@/domain/orders/orderState'
import { getData } from '@/domain/server/request'
import { isRecipe, type Checkout } from './checkout'
import { createSubmitMemory, type Wanted } from './submitMemory'

type ListedGoods = Pick<OrderRowGoods, 'goods_name' | 'attr_list' | 'num'>

const variantText = ({ goods_name, attr_list }: ListedGoods) =>
  [goods_name, ...attr_list.map(({ attr_name }) => attr_name)].join()

/**
 * Sorting makes the order of lines irrelevant, and `Number` makes "2" and 2 equal. Tea in red,
 * taken twice, reads "Tea,red 2". Both sides must keep using this one function, or nothing matches
 * any more.
 */
const goodsText = (goods: ListedGoods[]) =>
  goods.map((line) => `${variantText(line)} ${Number(line.num)}`).toSorted().join()

function wantedIn(checkout: Checkout): Wanted {
  const { goods_list, purchase, patient } = checkout
  return {
    parts: goods_list.map((part) => goodsText(part.goods_list)),
    wish: {
      purchase,
      goods: goodsText(goods_list.flatMap((part) => part.goods_list)),
      // A prescription is good for one person.
      patient: isRecipe(checkout) ? String(patient?.id) : undefined,
    },
  }
}

/** Each kind of order is looked up in a list of its own. */
const submitsOf = ({ kind: { name, orders } }: Checkout) =>
  createSubmitMemory({
    name,
    // Asks for the first page alone, in any status, so an order further down the list is not
    // found.
    ask: () => getData(orders.list, 'GET', { status: OrderStatus.All, page: 1, ...orders.listFields }),
    ordersIn: ({ list }) =>
      list.map((order) => ({
        id: order.order_id,
        addtime: order.addtime,
        text: goodsText(order.goods_list),
        isOver: isCalledOff(order),
      })),
  })

export function rememberSubmit(checkout: Checkout, form: object) {
  const { submit_key, close } = submitsOf(checkout).remember(wantedIn(checkout), form)
  return {
    submit_key,
    // A list of ids goes before a single one. Called without an order, it closes the submit with
    // no orders to account for.
    close: ({ order_id, order_id_list }: Partial<PayableOrder> = {}) => close(order_id_list ?? (order_id ? [order_id] : [])),
  }
}

export const findLostOrder = (checkout: Checkout) => submitsOf(checkout).find(wantedIn(checkout))
