/*
 * Follows the gifts that come with goods: how many a preview promises, how an order takes them
 * from the stock and how a revoked one returns them. The gift is itself an article with a stock,
 * which the tests set directly to reach scarcity.
 */
import { api } from '@sandbox/api'
import { findGoods } from '@sandbox/catalogue/goods'
import { setStock } from '@sandbox/catalogue/shelves'
import { expect, test } from 'vitest'
import { idsOf, previewOf, submit } from './buyer'
import { shopper } from './shopper'

const [MONITOR, SWABS] = [5001, 5037]
const WECHAT = 1

test('gifts leave with their order, come back with it, and are given while there are any', async () => {
  const lin = shopper(1001)
  const left = async () => Number((await lin.get(api.default.giftware, { id: SWABS })).data.goods_num)
  const attr = findGoods(MONITOR)!.variants[0].attrs
  // Asked anew at each call, because the promise depends on the stock at that moment.
  const preview = () => previewOf(lin, [{ mch_id: 3, goods_list: [{ goods_id: MONITOR, attr, num: 2 }] }])
  const given = async () => (await preview()).mch_list[0].goods_list[0].gift_goods

  setStock(lin.world, findGoods(SWABS)!.variants[0], 3)
  const order = await submit(lin, await preview(), { payment: [WECHAT] })
  // Two monitors take two of the three gifts.
  expect(await left()).toBe(1)
  // Two monitors would bring two gifts, but one is left, so the promise shrinks to 1 instead of
  // vanishing.
  expect(await given()).toMatchObject([{ id: SWABS, goods_num: 1 }])
  await lin.get(api.order.revoke, { order_id: idsOf(order.data)[0] })
  expect(await left()).toBe(3)

  setStock(lin.world, findGoods(SWABS)!.variants[0], 0)
  expect(await given()).toEqual([])
  // The goods page still names the gift with a count of 0, whereas the preview leaves it out.
  expect((await lin.get(api.default.goods, { id: MONITOR })).data.gift_data).toMatchObject([{ id: SWABS, goods_num: 0 }])
  expect((await lin.get(api.default.giftware, { id: MONITOR })).msg).toBe('赠品不存在')
})

test('the last gift comes with one of two sizes, and nobody orders without knowing that it has gone', async () => {
  const lin = shopper(1001)
  setStock(lin.world, findGoods(SWABS)!.variants[0], 1)
  const goods_list = findGoods(MONITOR)!.variants.slice(0, 2).map(({ attrs: attr }) => ({ goods_id: MONITOR, attr, num: 1 }))
  const preview = await previewOf(lin, [{ mch_id: 3, goods_list }])
  // The lines are served in order: the first takes the last gift and the second gets none.
  expect(preview.mch_list[0].goods_list.map(({ gift_goods }) => gift_goods.length)).toEqual([1, 0])
  setStock(lin.world, findGoods(SWABS)!.variants[0], 0)
  // The preview still promises a gift that has gone since, so the buyer has to confirm again.
  expect(await submit(lin, preview, { payment: [WECHAT] })).toMatchObject({ code: -302, msg: '赠品已赠完，请重新确认' })
  setStock(lin.world, findGoods(SWABS)!.variants[0], 1)
  // The same preview passes once the gift is back, so a refused attempt does not use it up.
  expect(await submit(lin, preview, { payment: [WECHAT] })).toMatchObject({ code: 0 })
})
