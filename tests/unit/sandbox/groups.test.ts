// @vitest-environment node
import { expect, it } from 'vitest'
import { api } from '@sandbox/api'
import { shopper } from './shopper'

it('lists the goods for groups by category, page by page', async () => {
  const { get } = shopper()
  const pages = await Promise.all([1, 2, 3].map((page) => get(api.group.good_list, { page, cid: 0 })))
  const ids = pages.flatMap(({ data }) => data.data.list.map(({ id }) => id))
  expect(pages[0]!.data.page_count).toBe(3)
  expect(new Set(ids).size).toBe(ids.length)

  const { data } = await get(api.group.good_list, { page: 1, cid: 7 })
  expect(data.data.list.length).toBeLessThan(ids.length)
  expect(data.data.cat.map(({ id }) => id)).toContain(7)
})
