/*
 * Acts as a signed-in shopper and checks that what he writes or removes shows up in the lists and
 * counters he reads back. Both tests read the state first, change it through the API, then compare
 * with the earlier numbers, so they depend on differences and not on fixed totals. Within a test
 * the steps share one sandbox state, so their order matters.
 */
import { api } from '@sandbox/api'
import { expect, it, test } from 'vitest'
import { shopper } from './shopper'

const LIN = 1001
const ORDER = 4011

test('a review counts for its goods and closes its order', async () => {
  const me = shopper(LIN)
  const { goods_list } = (await me.get(api.order.comment_preview, { order_id: ORDER })).data
  const reviewsOf = async (score = '') =>
    (await me.get(api.default.comment_list, { goods_id: goods_list[0].goods_id, score })).data
  // Stars are matched to goods by position, so a list shorter than the order leaves the later
  // goods with an undefined score.
  const send = (stars: unknown[], fields = {}) =>
    me.post(api.order.comment, {
      order_id: ORDER,
      goods_list: goods_list.map(({ order_detail_id }, i) => ({ order_detail_id, score: stars[i], content: ' 很准 ', pic_list: ['/uploads/none.jpg'], ...fields })),
    })
  // Taken before the refused attempts: the total may grow by exactly one later, so a refusal that
  // stored something would show.
  const before = (await reviewsOf()).comment_count

  expect(await send([4])).toMatchObject({ code: 1, msg: '请为每件商品打分' })
  expect((await send([4, 6])).code).toBe(1)
  expect((await send([4, 3], { content: '包治百病' })).code).toBe(1)
  expect((await me.as(1002).post(api.order.comment, { order_id: ORDER })).msg).toBe('订单不存在')
  expect((await send([4, 2])).code).toBe(0)
  expect((await send([4, 2])).msg).toBe('该订单已评价')

  const { comment_count, list } = await reviewsOf()
  // The first goods got 4 stars, which adds one to score_all and one to score_3. The 2 stars went
  // to the second goods and must not appear here.
  expect(comment_count).toEqual({ ...before, score_all: before.score_all + 1, score_3: before.score_3 + 1 })
  expect(list[0]).toMatchObject({ nickname: '林***满', content: '很准', pic_list: [] })
  const orders = (await me.get(api.order.list, { status: 3 })).data.list
  expect(orders.map(({ order_id, is_comment }) => [order_id, is_comment])).toEqual(expect.arrayContaining([[ORDER, 1], [4012, 0]]))
  expect((await me.post(api.order.comment, { order_id: 4005 })).msg).toBe('确认收货后才能评价')
})

it('the user’s tab counts what his lists hold', async () => {
  const me = shopper(LIN)
  const { user, shop, statistics } = api
  const counts = async () => {
    const { pro_coll, attention_store, search_record } = (await me.get(user.user_index)).data
    return [pro_coll, attention_store, search_record]
  }
  const lengths = async () => {
    const goods = (await me.get(user.favorite_list)).data.list
    // Follows are listed per type, so both types are fetched and flattened to match the single
    // attention_store number.
    const shops = await Promise.all([1, 2].map(async (type) => (await me.get(user.mch_follow_list, { type })).data.list))
    return [goods.length, shops.flat().length, (await me.get(user.browsing_history)).data.length]
  }
  const before = await counts()
  expect(await lengths()).toEqual(before)

  await me.post(user.favorite_remove, { goods_id: 9901 })
  await me.post(shop.un_follow, { mch_id: 4 })
  const [{ id }] = (await me.get(user.browsing_history)).data
  await me.post(user.delete_history, { is_all_delete: 0, id })
  expect(await counts()).toEqual(before.map((count) => count! - 1))
  expect(await lengths()).toEqual(await counts())

  await me.post(user.delete_history, { is_all_delete: 1 })
  await me.post(statistics.user_good, { goods_id: 1001 })
  // The history was emptied just before, and toMatchObject also compares array length, so exactly
  // one visit may be there.
  expect((await me.get(user.browsing_history)).data).toMatchObject([{ goods_id: 1001, status: 1, is_delete: 0 }])
})
