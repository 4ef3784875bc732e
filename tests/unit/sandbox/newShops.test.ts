/*
 * Opens a shop directly in the world, then checks through the endpoints that customers can see it,
 * buy from it and add to its turnover. Setup functions and requests work on the same `me.world`,
 * so goods added by hand can be ordered like others.
 */
import { api } from '@sandbox/api'
import { addGoods } from '@sandbox/catalogue/addedGoods'
import { families } from '@sandbox/catalogue/families'
import { setOnSale } from '@sandbox/catalogue/shelves'
import { shopLogo } from '@sandbox/pictures/logos'
import { openShop } from '@sandbox/shops/shops'
import { expect, test } from 'vitest'
import { payOnline, previewOf, submit } from './buyer'
import { shopper } from './shopper'

test('a new shop sells in its own name what it has put on sale, in its world alone', async () => {
  const me = shopper(1001)
  const shop = openShop(me.world, { ownerId: 1002, name: '周记药铺', logo: shopLogo('周记', 'teal') })
  // New goods start off sale, so the first look is refused until `setOnSale` has run.
  const goods = addGoods(me.world, shop.id, families[3]![0]!)
  const look = (person = me) => person.get(api.default.goods, { id: goods.id })
  expect((await look()).msg).toBe('商品不存在或已下架')

  setOnSale(me.world, goods.id, true)
  expect((await look()).data.mch).toMatchObject({ id: shop.id, name: '周记药铺' })
  // Without a sandbox passed in, `shopper` starts a world of its own, which does not have these
  // goods.
  expect((await look(shopper(1001))).code).toBe(1)

  const attr = goods.variants[0]!.attrs
  const preview = await previewOf(me, [{ mch_id: shop.id, goods_list: [{ goods_id: goods.id, attr, num: 1 }] }])
  const { data: sold } = await submit(me, preview, { payment: [1] })
  const [order] = (await me.get(api.order.list, { status: 0 })).data.list
  expect(order).toMatchObject({ mch_id: shop.id, mch: { name: '周记药铺' }, goods_list: [{ goods_id: goods.id }] })

  await (await payOnline(me, sold)).settle('paid')
  const { month_count, daily_avg } = (await me.as(1002).get(api.shop.tongji)).data
  // Checking for more than 0 keeps two empty figures from passing as equal.
  expect([Number(daily_avg) > 0, daily_avg]).toEqual([true, month_count])
})
