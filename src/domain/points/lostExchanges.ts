import { OrderStatus } from '@contract/records/order'
import type { PointsOrder } from '@contract/records/points'
import { createSubmitMemory } from '@/domain/checkout/submitMemory'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'

interface ExchangedGoods {
  name: string
  attr: { attr_name: string }[]
}

export const exchangeText = ({ name, attr }: ExchangedGoods) => [name, ...attr.map(({ attr_name }) => attr_name)].join()

export const listedExchange = ({ id, addtime, detail: { goods_name: name, attr } }: PointsOrder) => ({
  id,
  addtime,
  text: exchangeText({ name, attr }),
})

/** Exchanges whose answer got lost. */
export const lostExchanges = createSubmitMemory({
  name: 'points',
  ask: () => getData(apiTable.integralmall.integral_lists, 'GET', { status: OrderStatus.All, page: 1 }),
  ordersIn: ({ list }) => list.map(listedExchange),
})
