/*
 * Switches a list between found and recommended works. An empty first answer to find sets isHot,
 * and further pages then come from recommend; a restart tries find anew.
 */
import { expect, test } from 'vitest'
import { createFoundWorks } from '@/domain/videoSearch/foundWorks'
import type { WorkRecord } from '@contract/records/work'

const works = (first: number, count: number) => Array.from({ length: count }, (_, i) => ({ id: first + i }) as WorkRecord)
const page = (data: WorkRecord[], last_page: number) => Promise.resolve({ code: 0, data: { data, last_page, total: 0 } })

test('whoever finds nothing is offered other works, page by page, until he finds some', async () => {
  // A server may write an empty page without its fields.
  let found: ReturnType<typeof page> = Promise.resolve({ code: 0, data: [] as never })
  // find reads the variable at each call, so assigning it later changes the next answer.
  // Recommended ids tell their page: page 2 gives 200 and 201.
  const { isHot, works: list } = createFoundWorks({
    find: () => found,
    recommend: ({ current }) => page(works(current * 100, 2), 2),
  })
  await list.restart()
  await list.more()
  expect(isHot.value).toBe(true)
  expect(list.rows.map(({ id }) => id)).toEqual([100, 101, 200, 201])

  found = page(works(1, 1), 1)
  // The found work replaces the recommended rows instead of joining them.
  await list.restart()
  expect(isHot.value).toBe(false)
  expect(list.rows.map(({ id }) => id)).toEqual([1])
  expect(list.status).toBe('nomore')
})
