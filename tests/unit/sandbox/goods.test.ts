/*
 * Looks at goods from every side a customer meets them: page, search, cart, sets, coupons, cards
 * and promoters' links. Most tests ask the API twice, before and after an action or from two
 * places, and compare the answers. Goods are withdrawn and stocks changed through the sandbox's
 * levers, and several shoppers share one sandbox where one must not see what belongs to another.
 */
import type { AttrCombination } from '@contract/records/goods'
import { api } from '@sandbox/api'
import { findGoods } from '@sandbox/catalogue/goods'
import { createSandbox } from '@sandbox/createSandbox'
import { addUser } from '@sandbox/users/user'
import { describe, expect, it } from 'vitest'
import { shopper } from './shopper'

/** A user whose cart and wallet hold nothing yet. */
const newcomer = (sandbox = createSandbox()) => shopper(addUser(sandbox.world, {}).id, sandbox)

/**
 * The goods page sends its combinations as JSON text within the JSON answer, so they need parsing
 * a second time.
 */
const combinationsOf = ({ attr }: { attr: string }): AttrCombination[] => JSON.parse(attr)

describe('a goods page', () => {
  // Each row holds who asks, his id, the goods and the fields to compare; other fields of the
  // answer are ignored. For goods 3002 a visitor sees 42.40 and the gold member 40.30, while goods
  // 2001 have no price for members.
  it.each([
    ['a visitor', undefined, 1001, { min_price: '11.70', original_price: '13.80', marketing_min_price: '11.70', is_level: 0 }],
    ['a visitor', undefined, 3002, { min_price: '42.40', original_price: '42.40', min_member_price: '', user_level: -1 }],
    ['a gold member', 1001, 3002, { min_price: '40.30', original_price: '42.40', min_member_price: '40.30', is_level: 1 }],
    ['a gold member', 1001, 2001, { min_price: '12.80', original_price: '12.80', is_level: 0, full_data: [] }],
    ['a visitor', undefined, 5023, { min_price: '面议', is_negotiable: 1 }],
  ])('tells %s (%s) the prices of %i', async (_who, user, id, prices) => {
    expect((await shopper(user).get(api.default.goods, { id })).data).toMatchObject(prices)
  })

  it.each([1001, 3001, 5024])('and a list lead to the same things to choose for %i', async (id) => {
    const { get, post } = shopper()
    const { data: goods } = await get(api.default.goods, { id })
    // Searches for the second word of the name, so the goods used here need a space in theirs and
    // must turn up on the first page.
    const { data: found } = await get(api.default.search, { keyword: goods.name.split(' ')[1], page: 1 })
    const listed = found.list.find((one) => one.id === id)!
    // The list carries `attr` alone; sent back, it has to yield the same groups as the page.
    expect((await post(api.default.return_group_list, { attr: listed.attr })).data).toEqual(goods.attr_group_list)
    const groups = goods.attr_group_list.map(({ attr_group_id }) => attr_group_id)
    for (const { attr_list } of combinationsOf(goods)) {
      // Every combination names its attributes in the order of the groups, with none left out.
      expect(attr_list.map(({ attr_group_id }) => attr_group_id)).toEqual(groups)
    }
  })
})

describe('the cart', () => {
  it('counts lines and refuses what cannot be bought', async () => {
    const { get, post, sandbox } = newcomer()
    const combinations = async (id: number) => combinationsOf((await get(api.default.goods, { id })).data)
    // Takes the first combination that fits, by default one that is in stock, so a refusal has the
    // reason that the test is about.
    const add = async (goods_id: number, num: number, fits = (one: AttrCombination) => one.num !== 0) => {
      const { attr_list } = (await combinations(goods_id)).find(fits)!
      return post(api.cart.add_cart, { goods_id, attr: attr_list, num })
    }
    expect((await add(1001, 2)).code).toBe(0)
    expect((await add(1001, 1)).code).toBe(0)
    // Asks on purpose for a combination that is sold out.
    expect(await add(5024, 1, ({ num }) => num === 0)).toMatchObject({ code: 1, msg: '商品库存不足' })
    expect(await add(5029, 6)).toMatchObject({ code: 1, msg: expect.stringContaining('限购5个') })
    expect(await add(5023, 1)).toMatchObject({ code: 1, msg: '面议商品不可直接购买' })
    expect((await add(1001, -3)).code).toBe(1)
    // Without a chosen combination nothing can be put into the cart.
    expect((await post(api.cart.add_cart, { goods_id: 3001, attr: [], num: 1 })).code).toBe(1)
    expect((await post(api.cart.suit_add_cart, { part_id: 501, attr: {}, num: 1 })).code).toBe(0)
    // The two additions of goods 1001 share a line and the set is the second one; the refused
    // attempts have left nothing behind.
    expect((await get(api.cart.cart_num)).data).toBe(2)

    sandbox.levers.act('set-stock', { goods_id: '1001', num: '3' })
    // The cart already holds 2 + 1 = 3 pieces, the whole stock, so even one more is too many. What
    // lies in the cart counts, not just the new amount.
    expect(await add(1001, 1)).toMatchObject({ code: 1, msg: '商品库存不足' })
  })

  it('is nobody else’s', async () => {
    const { sandbox, post } = newcomer()
    await post(api.cart.suit_add_cart, { part_id: 501, num: 1 })
    // Another new user in the same sandbox, as in a fresh one the cart would be empty anyway.
    expect((await newcomer(sandbox).get(api.cart.cart_num)).data).toBe(0)
    // A visitor has no cart to count and is answered with -1.
    expect((await shopper().get(api.cart.cart_num)).code).toBe(-1)
  })
})

it('sells every set behind a block of a page, for less than a member pays for its goods', async () => {
  const { get, post } = shopper(1001)
  const { list } = (await get(api.default.parts_list, { page_id: 1, type_id: 'sets' })).data
  for (const { preferential, goods_list } of list) {
    // Only the ids of the parts are sent, so the shop has to work out prices and discount itself.
    const mch_list = [{ mch_id: 0, goods_list: goods_list.map(({ parts_join_id }) => ({ parts_join_id })) }]
    const { data } = await post(api.order.new_submit_preview, { mch_list, sel_full_id: [] })
    // The discount granted on ordering must equal the one shown on the page, to the last digit of
    // the text.
    expect(data.mch_list[0]!.part_discount_price).toBe(preferential)
  }
  expect((await get(api.default.parts_list, { page_id: 1, type_id: '3' })).code).toBe(1)
})

it('offers goods off the shelf in no room, class, work or window', async () => {
  const { get, post, sandbox } = shopper(1001)
  // The pages of the site lie outside the API's list of paths and are fetched directly.
  const site = async (page: string) => (await sandbox.fetch(new Request(`http://shop/site/${page}`))).json()
  const { title, family } = findGoods(5001)!
  const offers = async () => {
    const places = [
      get(api.applive.live_detail, { room_id: 11 }),
      post(api.video_class.get_detail, { video_class_id: 1 }),
      get(api.health.article_detail, { id: 2 }),
      get(api.video.video_goods, { id: 2 }),
      site('room?id=1'),
      site('mall'),
    ]
    // Looks for the title or the family's name as a complete JSON string. A longer text that
    // merely mentions the goods does not count.
    return (await Promise.all(places)).map((place) => [title, family.name].some((name) => JSON.stringify(place).includes(`"${name}"`)))
  }
  // Makes sure that each place shows the goods at first; otherwise the check after the withdrawal
  // would prove nothing.
  expect(await offers()).not.toContain(false)
  sandbox.levers.act('withdraw-goods', { goods_id: '5001' })
  expect(await offers()).not.toContain(true)
})

it('offers goods off the shelf in no set and for no pick-up card', async () => {
  const { get, sandbox } = shopper(1001)
  const offers = async () => {
    // The limit must stay above the number of goods for the card. If the list were cut off,
    // another article could take the place of the withdrawn one and the length would not change.
    const [goods, cards] = await Promise.all([
      get(api.default.goods, { id: 1001 }),
      get(api.giftCard.cardSecretGoodsList, { library_id: 2, limit: 20 }),
    ])
    return [goods.data.goods_parts?.length, cards.data.list.length]
  }
  const [sets, cards] = await offers()
  sandbox.levers.act('withdraw-goods', { goods_id: '5033' })
  // Goods 5033 belong to one of the sets and to the card's choice, so both lists shrink by exactly
  // one.
  expect(await offers()).toEqual([sets! - 1, cards! - 1])
})

it('hands each coupon out once, and everything that shows it knows', async () => {
  const { get, as } = shopper(1001)
  const offered = async (who = get) => (await who(api.default.goods_coupon_list, { goods_id: 3001 })).data.list
  const [coupon] = await offered()
  expect(coupon.is_receive).toBe(0)
  const receive = () => get(api.coupon.receive, { id: coupon.id, mch_id: coupon.mch_id, goods_id: 3001 })
  // The answer to receiving carries the list again, with the coupon already marked as taken.
  expect((await receive()).data.coupon_list).toContainEqual(expect.objectContaining({ id: coupon.id, is_receive: 1 }))
  expect((await receive()).code).toBe(1)
  // The mark belongs to the user: 1002 can still take the same coupon.
  expect((await offered(as(1002).get))[0].is_receive).toBe(0)
  const { data } = await get(api.coupon.coupon, { status: 0 })
  // The refused second attempt must not have put another one into the wallet.
  expect(data.list.filter(({ name }) => name === coupon.name)).toHaveLength(1)
})

describe('a promoter’s token', () => {
  it('binds whoever follows his link, and logs nobody in', async () => {
    const promoter = shopper(1003)
    const { distribution_token } = (await promoter.get(api.default.goods, { id: 1001 })).data
    const friend = promoter.as(1001)
    const bound = async () => (await friend.get(api.national_distribution.check_promoter)).data.is_pop

    // The token of the promoter's login does not serve as one for binding, and on the next line
    // his own link does not bind himself.
    expect((await friend.post(api.distribution.bind_user, { distribution_token: promoter.token })).code).toBe(1)
    expect((await promoter.post(api.distribution.bind_user, { distribution_token })).code).toBe(1)
    // Neither refused attempt has bound anyone.
    expect(await bound()).toBe(0)
    expect((await friend.post(api.distribution.bind_user, { distribution_token })).code).toBe(0)
    expect(await bound()).toBe(1)

    // Sends the link's token where the login's token belongs. It is passed around with links, so
    // it must not open the promoter's account.
    const request = new Request(`http://shop${api.cart.cart_num}`, { headers: { token: distribution_token } })
    expect(await (await promoter.sandbox.fetch(request)).json()).toMatchObject({ code: -1 })
  })

  it('is given to promoters only, beside what they earn', async () => {
    const { get, as } = shopper(1001)
    expect((await get(api.default.goods, { id: 1001 })).data).toMatchObject({ distribution_token: '', share_profit_money: '0.00' })
    // The same goods earn user 1002, a promoter, a share, whereas 1001 is shown 0.00.
    expect(Number((await as(1002).get(api.default.goods, { id: 1001 })).data.share_profit_money)).toBeGreaterThan(0)
  })
})
