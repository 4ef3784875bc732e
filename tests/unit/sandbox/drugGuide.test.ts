/*
 * Checks the medicine guide by itself, against the goods on sale and against the advice given for
 * symptoms, and then through the requests a user makes: search, leaflet and search history. The
 * first tests read the data directly and compare lists of offending names with an empty one, so
 * that a failure names the medicines at fault.
 */
import { api } from '@sandbox/api'
import { catalogue } from '@sandbox/catalogue/goods'
import { createSandbox } from '@sandbox/createSandbox'
import { drugs, type Drug } from '@sandbox/drugGuide/drugs'
import { adviceFor } from '@sandbox/remedies/advice'
import { complaintsOf } from '@sandbox/remedies/symptoms'
import { nothingTold } from '@sandbox/remedies/told'
import { expect, test } from 'vitest'
import { shopper } from './shopper'

const { health } = api

test('three hundred medicines have leaflets of their own', () => {
  const all = drugs()
  expect(all.length).toBeGreaterThanOrEqual(300)
  expect(new Set(all.map(({ id }) => id)).size).toBe(all.length)
  expect(new Set(all.map(({ name }) => name)).size).toBe(all.length)
  expect(all.filter(({ functions, use }) => functions.length < 6 || use.length < 6).map(({ name }) => name)).toEqual([])
})

test('the search for goods links no medicine that the guide lacks', () => {
  const known = new Set(drugs().map(({ name }) => name))
  const sold = catalogue.filter(({ family }) => family.drug).map(({ family }) => family.name)
  expect([...new Set(sold)].filter((name) => !known.has(name))).toEqual([])
})

test('a medicine that is named for a child tells his dose beside that of a grown-up', () => {
  const { world } = createSandbox()
  // Asks for advice both in the default way and with 'doctor', and tells whether either names
  // goods of this family. `family!` holds because the filter below tests `drug.family` first.
  const namedAt = (age: number, { family }: Drug) => {
    const told = { ...nothingTold, age, symptoms: complaintsOf(family!) }
    return [...adviceFor(world, told), ...adviceFor(world, told, 'doctor')].some((goods) => goods.family === family)
  }
  const shared = drugs().filter((drug) => drug.family && namedAt(8, drug) && namedAt(30, drug))
  // Without a lower bound the next check would pass on an empty list.
  expect(shared.length).toBeGreaterThan(4)
  // A leaflet passes if it mentions children (儿童) or leaves the amount open (适量).
  expect(shared.filter(({ use }) => !/适量|儿童/.test(use)).map(({ name }) => name)).toEqual([])
})

test('a symptom leads to a medicine, its leaflet and its goods', async () => {
  const { get } = shopper()
  const { drug_list, article_list, works_list } = (await get(health.drug_search, { keyword: '发烧', current: 1, pageSize: 3 })).data
  expect([drug_list, works_list].map(({ data }) => data.length)).toEqual([3, 1])
  expect(article_list.data.every(({ topic_type }) => topic_type === 1)).toBe(true)
  const [first] = drug_list.data
  // `all_match` tells a hit by name from one by symptom: the fever keyword gives false, the
  // medicine's own name gives true further down.
  expect(first).toMatchObject({ all_match: false })
  const { data } = (await get(health.drug_detail, { id: first!.id })).data
  expect(data.nav_list.map(({ name }) => name)).toEqual(['功效', '用法用量', '不良反应', '禁忌', '注意事项', '相互作用', '贮藏'])
  // `goods_info` may be one goods or a list of them, and `flat` makes both readable alike.
  expect([data.goods_info].flat()[0]).toMatchObject({ price: expect.anything() })
  const exact = (await get(health.drug_search, { keyword: first!.name })).data.drug_list.data
  expect(exact[0]).toMatchObject({ id: first!.id, all_match: true })
})

// Covers a lower-case letter in a name and two complaints in everyday words.
test.each([
  ['维生素c片', { name: '维生素C片', all_match: true }],
  ['牙疼', { name: '布洛芬缓释胶囊' }],
  ['肚子疼', { all_match: false }],
])('%s is found as people write it', async (keyword, drug) => {
  const { drug_list } = (await shopper().get(health.drug_search, { keyword })).data
  expect(drug_list.data[0]).toMatchObject(drug)
})

test('the server keeps what a user has searched for, the newest first and once', async () => {
  const { get } = shopper(1001)
  // The repeated word moves to the front instead of standing there twice.
  for (const keyword of ['胃痛', '失眠', '胃痛']) await get(health.drug_search, { keyword })
  const words = async () => (await get(health.drug_history)).data.map(({ word }) => word)
  expect(await words()).toEqual(['胃痛', '失眠'])
  expect((await get(health.drug_del_history)).message).toBe('删除成功')
  expect(await words()).toEqual([])
})
