import { expect, test } from 'vitest'
import { createFoundWorks } from '@/domain/videoSearch/foundWorks'
import type { WorkRecord } from '@contract/records/work'

const works = (first: number, count: number) => Array.from({ length: count }, (_, i) => ({ id: first + i }) as WorkRecord)
const page = (data: WorkRecord[], last_page: number) => Promise.resolve({ code: 0, data: { data, last_page, total: 0 } })

test('whoever finds nothing is offered other works, page by page, until he finds some', async () => {
  let found = works(1, 0)
  const { isHot, works: list } = createFoundWorks({
    find: () => page(found, 1),
    recommend: ({ current }) => page(works(current * 100, 2), 2),
  })
  await list.restart()
  await list.more()
  expect(isHot.value).toBe(true)
  expect(list.rows.map(({ id }) => id)).toEqual([100, 101, 200, 201])

  found = works(1, 1)
  await list.restart()
  expect(isHot.value).toBe(false)
  expect(list.rows.map(({ id }) => id)).toEqual([1])
  expect(list.status).toBe('nomore')
})
