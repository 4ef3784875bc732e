import { OrderStatus } from '@contract/records/order'
import { createSubmitMemory } from '@/domain/checkout/submitMemory'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'

interface ExchangedGoods {
  name: string
  attr: { attr_name: string }[]
}

export const exchangeText = ({ name, attr }: ExchangedGoods) => [name, ...attr.map(({ attr_name }) => attr_name)].join()

/** Exchanges whose answer got lost. */
export const lostExchanges = createSubmitMemory({
  name: 'points',
  ask: () => getData(apiTable.integralmall.integral_lists, 'GET', { status: OrderStatus.All, page: 1 }),
  ordersIn: ({ list }) =>
    list.map(({ id, addtime, detail }) => ({ id, addtime, text: exchangeText({ name: detail.goods_name, attr: detail.attr }) })),
})
