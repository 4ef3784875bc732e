/*
 * Checks which requests a goods list sends when it is sorted, read further or met by a login. The
 * ask functions record every query and answer at once, so the recorded queries are the result
 * under test.
 */
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { createGoodsList, GoodsSort, type GoodsListQuery } from '@/domain/goods/goodsList'
import { loginStore } from '@/store/login'

const { Best, Newest, Price, Sales } = GoodsSort

// The direction flips 0, 1, 0 only while the price is tapped in a row. Best is the order a list
// starts with, so tapping it first asks nothing.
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

test('what a visitor has read comes anew once he has logged in, as far as he has read it', async () => {
  const asked: number[] = []
  const list = createGoodsList({
    async ask({ page }) {
      asked.push(page)
      // The row carries the user it was fetched for, which tells renewed rows from old ones.
      return { code: 0, data: { list: [{ id: page, national_commission: loginStore.userId }], page_count: 3 } }
    },
  })
  loginStore.SET_USER(5)
  await nextTick()
  expect(asked).toEqual([])

  loginStore.SET_USER(0)
  await list.pager.restart()
  await list.pager.more()
  loginStore.SET_USER(5)
  await vi.waitFor(() => expect(list.pager.rows).toMatchObject([{ national_commission: 5 }, { national_commission: 5 }]))
  // Two of three pages had been read, so the login asks for 1 and 2 again and leaves out 3.
  expect(asked).toEqual([1, 2, 1, 2])
})
