/*
 * Checks how the options in a coupon's link turn into the fields of the goods request. Each test
 * gets a fresh fake server that records what is sent, and only the last request is looked at, once
 * the call that caused it has settled.
 */
import { beforeEach, expect, test } from 'vitest'
import { createCouponGoods } from '@/domain/coupons/couponGoods'
import { GoodsSort } from '@/domain/goods/goodsList'
import { apiTable } from '@/domain/server/apiTable'
import { fakeServer } from '../fakeServer'

let server: ReturnType<typeof fakeServer>
beforeEach(() => void (server = fakeServer()))

const asked = () => server.sent(apiTable.default.coupon_goods).at(-1)

// Link values are tidied on the way: "[12,34]" loses its brackets and goes out as mch_cat_id,
// while 'null' and '' both become '0'.
test.each([
  [{ cat_id: '[12,34]', brand_id: '0' }, { mch_cat_id: '12,34', brand_id: '0', is_coupon: '1', is_gift_card_goods: '0' }],
  [{ cat_id: '12', brand_id: '3,9' }, { mch_cat_id: '12', brand_id: '3,9' }],
  [{ goods_id: 'null', cat_id: '', brand_id: 'null' }, { goods_id: '0', mch_cat_id: '0', brand_id: '0', filter_goods_ids: '0' }],
  [{ goods_id: '5,6', appoint_type: '2', mch_id: '0' }, { goods_id: '5,6', appoint_type: '2', mch_id: '0' }],
  [{ is_gift_card_goods: '1' }, { is_coupon: '0', is_gift_card_goods: '1' }],
])('a link with %o asks for %o', async (options, fields) => {
  await createCouponGoods(options).pager.restart()
  expect(asked()).toMatchObject({ page: '1', ...fields })
})

test('another order keeps to the coupon and to what is searched for', async () => {
  const goods = createCouponGoods({ goods_id: '5,6' })
  await goods.search('血压计')
  await goods.sortBy(GoodsSort.Price)
  // Sorting by price a second time is what gives sort_type '1'.
  await goods.sortBy(GoodsSort.Price)
  expect(asked()).toMatchObject({ goods_id: '5,6', goods_name: '血压计', sort: '2', sort_type: '1', page: '1' })
})
