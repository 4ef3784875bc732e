/*
 * Checks how quickBuy opens one sheet for whichever goods were tapped in a list. It asks the
 * server for the value groups, chooses the first values and shows the sheet; goods that cannot be
 * chosen this way leave it closed, with a toast, a link to their page or nothing. fakeServer
 * records the requests, and opened the links.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createAttrSheet } from '@/domain/goods/attrSheet'
import { attrClick } from '@/domain/goods/chooseAttr'
import { quickBuy, type QuickBuyItem } from '@/domain/goods/quickBuy'
import { apiTable } from '@/domain/server/apiTable'
import { notice } from '@/platform/notice'
import { fakeServer } from '../fakeServer'
import { sampleSheet } from './sampleSheet'

const opened = vi.hoisted(() => [] as string[])
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<object>()),
  // push returns the new length, so ok is true for every link.
  navigateTo: async (link: string) => ({ ok: opened.push(link) > 0 }),
}))

const groupsRequest = apiTable.default.return_group_list
const { attr_group, attr } = sampleSheet({ '红 S': 3, '红 M': 2, '蓝 S': 1, '蓝 M': 5 })
const combinations = JSON.stringify(attr)

let server: ReturnType<typeof fakeServer>
beforeEach(() => {
  opened.length = 0
  notice.value = undefined
  server = fakeServer()
  server.answer(groupsRequest, { code: 0, data: attr_group })
})

/**
 * more is spread last, so an explicit attr of undefined really takes the combinations away.
 */
const goods = (id: number, more: QuickBuyItem = {}): QuickBuyItem => ({ id, name: `护膝${id}`, price: '9.00', attr: combinations, ...more })

test('opens the sheet with the first values chosen', async () => {
  // Starts at 4 to show that opening the sheet sets the quantity back to 1.
  const sheet = createAttrSheet({ goods_buy_num: 4 })
  const item = goods(5, { vr_type: 1, name: '【处方药】阿莫西林' })
  await quickBuy(sheet, item)
  expect(server.sent(groupsRequest)).toMatchObject([{ attr: combinations }])
  expect(sheet).toMatchObject({
    showShadow: true,
    goods: item,
    goods_id: 5,
    goods_name: '【处方药】阿莫西林',
    goods_price: '9.00',
    vr_type: 1,
    isOTC: '处方药',
    goods_buy_num: 1,
    goods_attr_name: '红;S',
    goods_attr_info: { num: 3 },
  })
})

test.each([
  ['keeps the choice for the goods shown last', undefined, 1, ['蓝;S', 3]],
  ['begins anew where the list wants it', { anew: true }, 2, ['红;S', 1]],
])('%s', async (_, manner, requests, expected) => {
  const sheet = createAttrSheet()
  await quickBuy(sheet, goods(5), manner)
  attrClick(sheet, 1, 101)
  // A choice of 蓝 and 3 pieces differs from what a fresh opening gives, 红;S and 1, so the second
  // opening shows whether the state was kept or rebuilt.
  Object.assign(sheet, { goods_buy_num: 3, showShadow: false })
  await quickBuy(sheet, goods(5), manner)
  expect(server.sent(groupsRequest)).toHaveLength(requests)
  expect([sheet.goods_attr_name, sheet.goods_buy_num, sheet.showShadow]).toEqual([...expected, true])
})

test('tells what has become of the goods shown last', async () => {
  const sheet = createAttrSheet()
  // Same id, but every combination at 0. Opened again with the real stock, the sheet has to show
  // the 3 of 红 S and not the 0 it saw before.
  const soldOut = JSON.stringify(attr.map((combination) => ({ ...combination, num: 0 })))
  await quickBuy(sheet, goods(5, { attr: soldOut }))
  sheet.showShadow = false
  await quickBuy(sheet, goods(5))
  expect([sheet.goods_attr_info.num, sheet.showShadow]).toEqual([3, true])
})

test.each<[string, QuickBuyItem, object, string | undefined, string[]]>([
  ['has its price on request', { is_negotiable: 1 }, {}, '面议商品不可直接购买', []],
  ['names no price', { price: '面议' }, {}, '面议商品不可直接购买', []],
  ['tells no combinations, whose page opens instead', { attr: undefined }, {}, undefined, ['/pages/goods/goods?id=5']],
  ['has unreadable combinations', { attr: '[{' }, {}, undefined, []],
  ['the server refuses', {}, { code: 1 }, undefined, []],
])('stays closed for goods that %s', async (_, item, reply, toast, links) => {
  // The reply is laid over a good answer, so { code: 1 } refuses even though the groups are still
  // in data.
  server.answer(groupsRequest, { code: 0, data: attr_group, ...reply })
  const sheet = createAttrSheet()
  await quickBuy(sheet, goods(5, item))
  // An empty goods_id shows that the sheet was not filled for goods it stays closed for.
  expect([sheet.showShadow, sheet.goods_id, notice.value?.title, opened]).toEqual([false, '', toast, links])
})

test('the last tap counts, however late an earlier answer comes, and a second tap on it asks nothing', async () => {
  const answers: (() => void)[] = []
  server.answer(groupsRequest, async () => {
    await new Promise<void>((resolve) => answers.push(resolve))
    return { code: 0, data: attr_group }
  })
  const sheet = createAttrSheet()
  const [first, second] = [goods(5), goods(6)]
  // Three taps make two requests, as the second tap on goods 6 joins one already under way.
  const taps = [quickBuy(sheet, first), quickBuy(sheet, second), quickBuy(sheet, second)]
  await vi.waitFor(() => expect(answers).toHaveLength(2))
  answers[1]!()
  await taps[1]
  // The answer for goods 5 arrives after that for 6 and must not overwrite it.
  answers[0]!()
  // All taps have to settle before the check, or the late answer might not have been handled yet.
  await Promise.all(taps)
  expect(sheet.goods_id).toBe(6)
})
