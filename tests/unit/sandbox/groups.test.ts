/*
 * Checks buying in groups: the list of goods, prices by size of group, and the life of a group
 * until it fills or runs out of time. Places are filled with the `join-group` lever, which stands
 * for a stranger who pays, or by marking an order as paid. Results are read through the API and
 * also in the order book and the purse.
 */
import { expect, it } from 'vitest'
import { api } from '@sandbox/api'
import { setOnSale } from '@sandbox/catalogue/shelves'
import { money, purseOf } from '@sandbox/funds/accounts'
import { orderBook } from '@sandbox/orders/book'
import { markPaid } from '@sandbox/orders/life'
import { offerOf } from '@sandbox/orders/order'
import { shopper } from './shopper'

it('lists the goods for groups by category, page by page', async () => {
  const { get } = shopper()
  const pages = await Promise.all([1, 2, 3].map((page) => get(api.group.good_list, { page, cid: 0 })))
  const ids = pages.flatMap(({ data }) => data.data.list.map(({ id }) => id))
  // Three pages are all there are, so `ids` is the complete list and can be searched for
  // duplicates.
  expect(pages[0]!.data.page_count).toBe(3)
  expect(new Set(ids).size).toBe(ids.length)

  const { data } = await get(api.group.good_list, { page: 1, cid: 7 })
  // Category 7 has to give fewer goods than the complete list fetched with `cid` 0.
  expect(data.data.list.length).toBeLessThan(ids.length)
  expect(data.data.cat.map(({ id }) => id)).toContain(7)
})

/**
 * A paid order whose group needs one more buyer.
 */
const MISSING_ONE = 4201
const HOUR = 3_600_000

const joinWith = ({ sandbox }: ReturnType<typeof shopper>, order_id: number) =>
  sandbox.levers.act('join-group', { order_id: String(order_id) })

it('fills a group with whoever pays, and lets its orders be shipped only then', async () => {
  const leader = shopper(1001)
  // Kept as a function, so that `toThrow` can catch what the lever throws.
  const ship = () => leader.sandbox.levers.act('ship-order', { order_id: String(MISSING_ONE) })
  const group = async () => (await leader.get(api.group.group, { oid: MISSING_ONE })).data

  // `groupFail` is 0 while the group is open, 1 once it has filled and 2 when its time has run
  // out; `surplus` counts the free places.
  expect(await group()).toMatchObject({ groupFail: 0, surplus: 1, inGroup: 1 })
  expect(ship).toThrow('拼团成功后才能发货')
  joinWith(leader, MISSING_ONE)
  expect(await group()).toMatchObject({ groupFail: 1, surplus: 0 })
  expect((await group()).groupList.every(({ avatar_url }) => avatar_url)).toBe(true)
  expect(ship).not.toThrow()
  expect(() => joinWith(leader, MISSING_ONE)).toThrow('该团已满员')

  // Whoever is in the group still sees it after its goods have left the shelf, while user 1002,
  // who is not, is refused.
  setOnSale(leader.world, orderBook(leader.world).get(MISSING_ONE)!.lines[0].goods.id, false)
  expect(await group()).toMatchObject({ groupFail: 1, inGroup: 1 })
  expect((await leader.as(1002).get(api.group.group, { oid: MISSING_ONE })).code).toBe(1)
})

it('gives everything back at the moment at which a group has not filled, though nobody looks for days', async () => {
  const leader = shopper(1001)
  const order = orderBook(leader.world).get(MISSING_ONE)!
  // Makes the order one that was paid from the balance, so that the refund shows up in the purse.
  Object.assign(order, { balance: order.due, due: 0 })
  const before = purseOf(leader.world, 1001).money
  leader.sandbox.levers.moveClock(20 * 24 * HOUR)

  expect((await leader.get(api.group.group, { oid: MISSING_ONE })).data).toMatchObject({ groupFail: 2, surplus: 1 })
  expect(purseOf(leader.world, 1001).money - before).toBe(order.balance)
  // The refund is dated 24 hours after the payment, although the clock has jumped 20 days and
  // nobody asked in between.
  expect(money.entries(leader.world, 1001)[0]!.at).toBe(order.paidAt! + 24 * HOUR)
  expect(order.revocation).toBe('granted')
  expect(() => joinWith(leader, MISSING_ONE)).toThrow('该团已结束')
})

it('sells each size at its own price, and offers the groups that one can join', async () => {
  const { get } = shopper(1002)
  const { data } = await get(api.group.good_details, { id: 1 })
  // The attributes of the first combination, kept the same so that only the size of the group
  // changes the price.
  const attr_list = JSON.parse(data.attr)[0].attr_list.map(({ attr_id }: { attr_id: number }) => attr_id)
  const price = async (group_id: unknown) =>
    Number((await get(api.group.goods_attr_info, { goods_id: 1, attr_list, group_id })).data.price)

  const larger = data.attr_group_num!.attr_list[1]!.id
  expect(await price(0)).toBe(Number(data.group_price))
  // A larger group must pay less for each piece than the standard one, which is asked for with 0.
  expect(await price(larger)).toBeLessThan(Number(data.group_price))
  expect(data.group_list.map(({ id }) => id)).toEqual([4211, 4212])

  const SOLD_OUT = 16
  const { data: alone } = await get(api.group.good_details, { id: SOLD_OUT })
  expect(alone.num).toBe(0)
  // No combination with a count of 0 is listed, even for goods whose total is 0.
  expect(JSON.parse(alone.attr).map(({ num }: { num: number }) => num)).not.toContain(0)
})

it('closes the open bills of whoever has paid, and all others with the last place', () => {
  const buyer = shopper(1001)
  const { world } = buyer
  const [MISSING_TWO, BUYER] = [4212, 1001]
  const bill = (id: number, userId: number, parentId: number) => {
    const leader = orderBook(world).get(parentId)!
    // Copies the leader's order as an unpaid one placed now. `offer` is copied too, as writing
    // `parentId` into the shared one would change the leader's order.
    const order = { ...leader, id, userId, paidAt: undefined, placedAt: world.now(), offer: { ...offerOf(leader, 'group')!, parentId } }
    orderBook(world).set(id, order)
    return order
  }
  const late = bill(1, 1003, MISSING_ONE)
  const [first, again, other] = [bill(2, BUYER, MISSING_TWO), bill(3, BUYER, MISSING_TWO), bill(4, 1003, MISSING_TWO)]
  // Takes the last place in the first group, which leaves `late` nothing to join.
  joinWith(buyer, MISSING_ONE)
  markPaid(world, first)
  // The second group lacked two buyers and `first` takes one place. Its buyer's other bill,
  // `again`, is closed, but `other` stays open for the place that is left.
  expect([late, first, again, other].map(({ revocation }) => revocation)).toEqual(['granted', undefined, 'granted', undefined])
})
