/*
 * Checks that listed articles open with a full text and that a favourite belongs to one user.
 * Articles are gathered page by page, then compared between the full list and the single types.
 */
import { api } from '@sandbox/api'
import { expect, test } from 'vitest'
import { shopper } from './shopper'

const { topic, topic_list, topic_type } = api.default

test('every article that the shop names can be read in full, from its type as from all', async () => {
  const { get } = shopper()
  const types = (await get(topic_type)).data.list
  const idsOf = async (type: number) => {
    // Three pages are read per type, so articles beyond the third would go unnoticed.
    const pages = await Promise.all([1, 2, 3].map((page) => get(topic_list, { type, page })))
    return pages.flatMap(({ data }) => data.list.map(({ id }) => id))
  }
  const all = await idsOf(-1)
  // Order counts too: joining the types in turn must give the same sequence as type -1.
  expect((await Promise.all(types.map(({ id }) => idsOf(id)))).flat()).toEqual(all)
  for (const id of all) expect((await get(topic, { id })).data.content.length).toBeGreaterThan(200)
})

test('a favourite is kept for its user alone', async () => {
  const me = shopper(1001)
  const isFavourite = async (who = me) => (await who.get(topic, { id: 2 })).data.is_favorite
  expect((await me.get(api.user.topic_favorite, { topic_id: 2, action: 1 })).msg).toBe('收藏成功')
  expect([await isFavourite(), await isFavourite(me.as(1002))]).toEqual([1, 0])
  await me.get(api.user.topic_favorite, { topic_id: 2, action: 0 })
  expect(await isFavourite()).toBe(0)
})
