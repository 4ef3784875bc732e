/*
 * Checks flash sales at fixed hours of a day: which sales are listed, what they ask, and when
 * pieces may be bought. `shopperAt` moves the sandbox's clock, and everything else follows from
 * that hour. Some tests go through requests, the last one calls the selling functions directly.
 */
import { expect, it, test } from 'vitest'
import { api } from '@sandbox/api'
import { findGoods } from '@sandbox/catalogue/goods'
import { off } from '@sandbox/coupons/data'
import { handOut } from '@sandbox/coupons/wallet'
import { flashTerms, setFlashAside } from '@sandbox/promotions/flash/buying'
import { flashOffer, takeFlashPieces } from '@sandbox/promotions/flash/sales'
import { shopper } from './shopper'

/** Somebody in the shop at this hour. */
function shopperAt(time: string) {
  const person = shopper(1001)
  const { world, sandbox } = person
  // The lever takes a distance, not a time, so the present is subtracted. The fixed offset keeps
  // the hours the same on machines in other time zones.
  sandbox.levers.moveClock(Date.parse(`2027-03-08T${time}:00+08:00`) - world.now())
  return person
}

test.each([
  ['08:30', ['08:00', '12:00', '16:00', '20:00'], '抢购中', ''],
  ['21:00', ['20:00'], '抢购中', '明天00:00'],
  ['23:00', [], undefined, '明天00:00'],
])('at %s the sales %j are left', async (time, titles, status, tomorrow) => {
  const { data } = await shopperAt(time).get(api.miaosha.list, { page: 1, start_time: '' })
  expect(data.list.map(({ title }) => title)).toEqual(titles)
  // With no sale left there is no first entry, and undefined is what the last row expects.
  expect(data.list[0]?.status_text).toBe(status)
  expect([data.next_list.time, data.next_list.list.length > 0]).toEqual([tomorrow, !!tomorrow])
  expect(data.goods_list.length > 0).toBe(titles.length > 0)
})

it('lists every goods of a long sale once, and never asks more than the regular price', async () => {
  const { get } = shopperAt('09:00')
  const pages = await Promise.all([1, 2].map((page) => get(api.miaosha.list, { page, start_time: '' })))
  const ids = pages.flatMap(({ data }) => data.goods_list.map(({ id }) => Number(id)))
  // Two pages are fetched, so the count must be 2 for the check on duplicates to cover every
  // goods.
  expect(pages[0]!.data.page_count).toBe(2)
  expect(new Set(ids).size).toBe(ids.length)
  for (const id of ids) {
    const { data } = await get(api.miaosha.details, { id })
    expect(Number(data.min_member_price)).toBeLessThan(Number(data.original_price))
  }
})

it('leaves a fen to pay where a coupon would cover the whole price', async () => {
  const { world, get, post } = shopperAt('08:30')
  handOut(world, 1001, [off('大额券', 500, 0, 7)])
  // 4 is the id of the offer, and its attributes come from goods 5029 in the catalogue.
  const goods_info = { goods_id: 4, attr: findGoods(5029)!.variants[0]!.attrs, num: 1 }
  const { data } = await get(api.miaosha.submit_preview, { goods_info })
  const user_coupon_id = data.coupon_list![0]!.id
  const { data: order } = await post(api.miaosha.submit, { goods_info, offline: 1, payment: [1], user_coupon_id, use_integral: 2 })
  const { data: record } = await get(api.miaosha.order_details, { order_id: order.order_id })
  // Postage is outside the discount: with 10.00 for postage the user pays 10.01, even though
  // points are offered on top of the coupon.
  expect(record).toMatchObject({ before_update: '', pay_price: (Number(data.express_price) + 0.01).toFixed(2) })
})

it('sells only while the sale runs, within limit and stock, and takes pieces back', () => {
  const { world } = shopperAt('12:30')
  const now = world.now()
  const HOUR = 3_600_000
  // The group names are blanked, so a variant has to be found without them.
  const wanted = (goods_id: number, num: number) => ({
    goods_id,
    num,
    attr: flashOffer(world, goods_id, now).goods.variants[0]!.attrs.map((attr) => ({ ...attr, attr_group_name: '' })),
  })
  // Returns a function because `toThrow` has to make the call itself.
  const buy = (id: number, num: number, at = now) => () => flashTerms(world, wanted(id, num), at)
  expect(buy(10, 1)).toThrow('活动未开始')
  expect(buy(4, 1)).toThrow('活动已结束')
  expect(buy(7, 2)).toThrow('每单限购1件')
  expect(buy(8, -1)).toThrow('请选择购买数量')
  expect(buy(9, 1)).toThrow('商品库存不足')
  // Four hours after 12:30 the offer that had not started yet is open.
  expect(buy(10, 1, now + 4 * HOUR)).not.toThrow()

  const terms = buy(7, 1)()
  // Ten orders of one piece use up the stock. A day later the same offer sells again, so pieces
  // are counted for each day's sale.
  for (let left = 10; left; left--) setFlashAside(world, terms)
  expect(buy(7, 1)).toThrow('商品库存不足')
  expect(buy(7, 1, now + 24 * HOUR)).not.toThrow()
  // A negative number gives one piece back, which is enough for one more order.
  takeFlashPieces(world, flashOffer(world, 7, now), terms.variant, -1)
  expect(buy(7, 1)).not.toThrow()
})
