/*
 * Looks at single shops from outside: their categories, filters, search and followers. Most tests
 * read as a visitor and derive what they search for from earlier replies, so they depend less on
 * particular goods than on the sample shops being stocked.
 */
import { api } from '@sandbox/api'
import { openShop } from '@sandbox/shops/shops'
import { expect, test } from 'vitest'
import { shopper } from './shopper'

const { shop } = api

test('a shop shows only what it sells, narrowed as asked', async () => {
  const me = shopper()
  const { list: tree } = (await me.get(shop.shop_classify, { mch_id: 4 })).data
  const [first] = tree
  const all = async (query: object) => (await me.get(shop.classify_list, { mch_id: 4, page: 1, ...query })).data
  // Walks the categories and those below them, where there are any; the message names the one that
  // came back empty.
  for (const { id, list } of tree)
    for (const one of [{ id }, ...(list ?? [])]) expect((await all({ id: one.id })).list.length, `${one.id}`).toBeGreaterThan(0)

  const { list, screen_list } = await all({ id: first!.id })
  expect(new Set(list.map(({ mch_id }) => mch_id))).toEqual(new Set([4]))
  const dearest = Math.max(...list.map(({ price }) => Number(price)))
  // The lower bound includes its own price. The first brand listed has to be that of the dearest
  // goods, or nothing would be left.
  expect((await all({ id: first!.id, min_price: dearest, brand_id: screen_list.brand_list[0]!.id })).list.map(({ price }) => Number(price))).toEqual([dearest])
})

test('a search says whether its goods fit, and answers a text when there are none', async () => {
  const me = shopper()
  const search = async (mch_id: number, keyword: string) => (await me.get(shop.all_goods, { mch_id, keyword, page: 1 })).data
  const [one] = (await me.get(shop.classify_list, { mch_id: 1, id: 4, page: 1 })).data.list
  // Searches for the second word of a name, so the name needs a space in it.
  expect(await search(1, one!.name.split(' ')[1]!)).toMatchObject({ is_match_all: 1 })
  expect(await search(1, `${one!.name.split(' ')[1]}没有的`)).toMatchObject({ is_match_all: 0 })
  // With no goods at all, `data` is an empty string instead of an object with a list.
  expect(await search(1, '☂')).toBe('')
  // A shop just opened has no goods, so even an empty keyword finds nothing there.
  const { id } = openShop(me.world, { ownerId: 1002, name: '新店', logo: '' })
  expect(await search(id, '')).toBe('')
  expect((await me.get(shop.shop_index, { mch_id: id })).data.template).toEqual([])
})

test('whoever follows a shop sees it on every page of the shop', async () => {
  const me = shopper(1002)
  const follows = async (person = me) => (await person.get(shop.introduce, { mch_id: 5 })).data.list.is_follow
  expect(await follows()).toBe(0)
  await me.post(shop.shop_follow, { mch_id: 5 })
  // Both ask the same sandbox, so the 0 shows that following belongs to the user and not to the
  // shop.
  expect([await follows(), await follows(me.as(1001))]).toEqual([1, 0])
  expect((await me.get(shop.shop_index, { mch_id: 7 })).code).toBe(1)
})
