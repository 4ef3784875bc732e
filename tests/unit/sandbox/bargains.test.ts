/*
 * Plays bargains, in which visits by friends bring down the price of an item until it reaches its
 * lowest. begin opens one for user 1001 and returns look, through which any user visits it in the
 * same sandbox. The tests then check the cuts, the time a bargain runs, its opening hour, and what
 * becomes of it when its goods are withdrawn.
 */
import { expect, it } from 'vitest'
import { api } from '@sandbox/api'
import { setOnSale } from '@sandbox/catalogue/shelves'
import { bargainOffers } from '@sandbox/promotions/bargains/data'
import { shopper } from './shopper'

const HOUR = 3_600_000
const goods_id = 5004
/**
 * The number of cuts that lead down to the lowest price, the owner's included.
 */
const { cuts } = bargainOffers.find(({ goods }) => goods === goods_id)!
/**
 * There must be at least as many friends as cuts, because one more than needed comes at the end. A
 * missing id would make look fall back to its default, the owner.
 */
const friends = [1002, 1003, 1004, 2001, 2002, 2003, 2005, 2006, 2007]

async function begin() {
  const lin = shopper(1001)
  const { data } = await lin.post(api.bargain.bargain_submit, { goods_id })
  // This is more than reading: a friend's first visit makes his cut, and further visits make none.
  const look = async (id = 1001) => (await lin.as(id).get(api.bargain.activity, { order_id: data.order_id })).data
  return { lin, order_id: data.order_id, look }
}

it('lets everybody cut once, down to the exact lowest price and never below', async () => {
  const { lin, order_id, look } = await begin()
  const first = await look()
  expect(first).toMatchObject({ is_owner: true, bargain_price: first.money })
  expect((await look()).money).toBe(first.money)
  expect((await lin.post(api.bargain.bargain_submit, { goods_id })).data.order_id).toBe(order_id)

  const prices = [Number(first.price)]
  for (const friend of friends.slice(0, cuts - 1)) {
    const seen = await look(friend)
    expect(seen).toMatchObject({ is_owner: false, price: (await look(friend)).price })
    prices.push(Number(seen.price))
  }
  // Together the two checks demand that the price falls each time: sorting alone would let equal
  // neighbours pass, and the set does not.
  expect(prices).toEqual(prices.toSorted((one, other) => other - one))
  expect(new Set(prices).size).toBe(cuts)
  // The owner and cuts − 1 friends have already reached the bottom. This friend comes too late, so
  // the list of cuts does not grow and he gets no bargain_price.
  const last = await look(friends[cuts - 1])
  expect(last).toMatchObject({ price: last.min_price, money_per: 100, bargain_info: { length: cuts } })
  expect(last.bargain_price).toBeUndefined()
})

it('shows a bargain to its owner only as long as it runs', async () => {
  const { lin, order_id, look } = await begin()
  const mine = async (person = lin) => (await person.get(api.bargain.index, { page: 1 })).data.my_goods.map((one) => one.order_id)
  const own = async () => (await lin.get(api.bargain.goods, { goods_id })).data
  expect(await mine()).toContain(order_id)
  expect(await mine(lin.as(1002))).not.toContain(order_id)
  expect(Number((await own()).goods.reset_time)).toBeLessThanOrEqual(24 * 3600)
  lin.sandbox.levers.moveClock(24 * HOUR)
  expect(await mine()).not.toContain(order_id)
  expect((await own()).bargain_info).toBeNull()
  // The one entry is the cut made when the bargain was begun; a visit after the end adds none.
  expect(await look(1002)).toMatchObject({ reset_time: 0, status: 2, bargain_info: { length: 1 } })
})

it('begins none before its hour, nor for visitors', async () => {
  const lin = shopper(1001)
  const { world, sandbox } = lin
  const evening = { goods_id: bargainOffers.find(({ from }) => from)!.goods }
  // moveClock takes a distance, so the wanted hour is turned into one from the sandbox's present.
  // That leaves one minute, which foreshow_time tells as 60 seconds.
  sandbox.levers.moveClock(Date.parse('2027-03-08T19:59:00+08:00') - world.now())
  expect((await lin.post(api.bargain.bargain_submit, evening)).msg).toBe('活动尚未开始')
  expect((await lin.get(api.bargain.goods, evening)).data.goods.foreshow_time).toBe(60)
  sandbox.levers.moveClock(60_000)
  const { data } = await lin.post(api.bargain.bargain_submit, evening)
  expect((await lin.get(api.bargain.activity, data)).data.reset_time).toBe(4 * 3600)
  // The visitor shares the sandbox, so the bargain is there, but without a user id he is turned
  // away with −1.
  expect((await shopper(undefined, sandbox).get(api.bargain.activity, data)).code).toBe(-1)
})

it('keeps a bargain whose goods are withdrawn, and sells none of them', async () => {
  const lin = shopper(1001)
  const [order_id, goods] = [4301, 5006]
  const { new_submit_preview, index } = api.bargain
  const order = () => lin.post(new_submit_preview, { mch_list: [{ mch_id: 0, goods_list: [{ bargain_order_id: order_id }] }] })
  setOnSale(lin.world, goods, false)
  // Withdrawn goods only block the order. The bargain stays in the list, and can be ordered once
  // they are back on the shelf.
  expect((await lin.get(index, { page: 1 })).data.my_goods.map((one) => one.order_id)).toContain(order_id)
  expect((await order()).msg).toBe('砍价商品不存在或已下架')
  setOnSale(lin.world, goods, true)
  expect((await order()).code).toBe(0)
})
