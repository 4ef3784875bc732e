import { expect, test } from 'vitest'
import { createGoodsList, GoodsSort, type GoodsListQuery } from '@/domain/goods/goodsList'

const { Best, Newest, Price, Sales } = GoodsSort

test.each<[string, GoodsSort[], Partial<GoodsListQuery>[]]>([
  ['the price turns with every tap', [Price, Price, Price], [{ sort: 2, sort_type: 0 }, { sort: 2, sort_type: 1 }, { sort: 2, sort_type: 0 }]],
  ['what sorts already is not asked again', [Best, Sales, Sales], [{ sort: 3 }]],
  ['the price begins anew after another order', [Price, Newest, Price], [{ sort: 2, sort_type: 0 }, { sort: 1 }, { sort: 2, sort_type: 0 }]],
])('%s', async (_, taps, expected) => {
  const asked: GoodsListQuery[] = []
  const list = createGoodsList({
    ask: async (query) => {
      asked.push(query)
      return { code: 0, data: { list: [{ id: 1 }], page_count: 1 } }
    },
  })
  for (const sort of taps) await list.sortBy(sort)
  expect(asked).toEqual(expected.map((query) => ({ page: 1, keyword: '', ...query })))
})
