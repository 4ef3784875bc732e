/*
 * Covers the addresses of the sandbox: reading one out of pasted text, keeping a user's list with
 * its default, and sending a lottery prize to one. The calls go through a shopper, whose as()
 * gives another user in the same world. This is how the tests show that a stranger reaches neither
 * the addresses nor the prize.
 */
import { api } from '@sandbox/api'
import { expect, test } from 'vitest'
import { shopper } from './shopper'

const westLake = ['浙江省', '杭州市', '西湖区']

// Missing levels are filled in from those that are named: 安吉县 alone yields 湖州市 and 浙江省. What the
// text does not tell stays empty, such as the district in the last row or a phone number masked
// with asterisks.
test.each([
  ['禾小苗 13800001001 浙江省杭州市西湖区某小区', westLake, '某小区', '禾小苗', '13800001001'],
  ['禾小苗 138******** 浙江省杭州市西湖区某小区', westLake, '某小区', '禾小苗', ''],
  ['收货人：林小满\n手机号码：138-0000-1001\n所在地区：浙江省 杭州市 西湖区\n详细地址：桂雨路168号', westLake, '桂雨路168号', '林小满', '13800001001'],
  ['杭州西湖桂雨路168号，王桂兰，+86 138 0000 1013', westLake, '桂雨路168号', '王桂兰', '13800001013'],
  ['上海浦东芳甸路88弄12号陈明远13800001003', ['上海市', '上海市', '浦东新区'], '芳甸路88弄12号', '陈明远', '13800001003'],
  ['安吉县听竹路9号 田小禾', ['浙江省', '湖州市', '安吉县'], '听竹路9号', '田小禾', ''],
  ['浙江省杭州市桂雨路168号', ['浙江省', '杭州市', ''], '桂雨路168号', '', ''],
])('reads %j', async (rawString, [province, city, district], detail, name, mobile) => {
  const { code, data } = await shopper().post(api.user.auto_address, { rawString })
  expect(code).toBe(0)
  expect(data).toMatchObject({ province, city, district, detail, name, mobile })
})

// 北京路 is a street and not the city, and several cities have a 鼓楼区, so here the answer is a refusal
// and not a guess.
test.each(['今天天气很好', '北京路1号 13800001003', '鼓楼区中山路1号 张三'])('finds no certain region in %j', async (rawString) => {
  expect(await shopper().post(api.user.auto_address, { rawString })).toMatchObject({ code: 1 })
})

test('one address at most is the default, and each user has his own', async () => {
  const lin = shopper(1001)
  // Collects a list of ids and not one row, so that two defaults at once would be seen.
  const defaults = async () => (await lin.get(api.user.address_list)).data.list.filter((row) => row.is_default).map((row) => row.id)
  const [, second] = (await lin.get(api.user.address_list)).data.list
  await lin.get(api.user.address_set_default, { address_id: second!.id })
  expect(await defaults()).toEqual([second!.id])

  const form = { name: '林小满', mobile: '13800001001', detail: '1号', province: '浙江省', city: '杭州市', district: '', is_default: 1 }
  for (const time of ['first', 'answer lost']) expect((await lin.post(api.user.address_save, form)).code, time).toBe(0)
  // A single id, and not the former one: the saved address has taken the mark over.
  expect(await defaults()).toEqual([expect.any(Number)])
  expect(await defaults()).not.toContain(second!.id)

  const stranger = lin.as(1002)
  expect((await stranger.get(api.user.address_detail, { address_id: second!.id })).code).toBe(1)
  expect((await stranger.get(api.user.address_delete, { address_id: second!.id })).code).toBe(1)
  expect((await stranger.post(api.user.address_save, { ...form, address_id: second!.id })).code).toBe(1)
  // Counted after the repeated save and the stranger's tries, so a duplicate or a lost row would
  // show here.
  expect((await lin.get(api.user.address_list)).data.list).toHaveLength(4)
})

test('a prize is sent once, and to its winner only', async () => {
  const lin = shopper(1001)
  const address_data = { detail: '1号', province: '浙江省', city: '杭州市', district: '西湖区' }
  const claim = { name: '林小满', mobile: '13800001001', winning_id: 701, address_data }
  expect((await lin.as(1002).post(api.lottery.exchange_prize, claim)).code).toBe(1)
  for (const time of ['first', 'answer lost']) expect((await lin.post(api.lottery.exchange_prize, claim)).code, time).toBe(0)
  // Just the same claim may be repeated; a changed name makes it a second one.
  expect((await lin.post(api.lottery.exchange_prize, { ...claim, name: '王桂兰' })).msg).toBe('奖品已提交兑换，请勿重复操作')
  // The prize is looked up as an order under its winning id, together with order_type 1.
  const { data } = await lin.get(api.order.detail, { order_id: 701, order_type: 1 })
  expect(data).toMatchObject({ order_type: 1, pay_price: '0.00', address: '浙江省杭州市西湖区1号' })
})
