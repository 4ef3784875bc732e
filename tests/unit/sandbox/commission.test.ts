/*
 * Plays distributors, their teams and buyers against the sandbox shop and checks where commission
 * goes. Money from a paid order is at first only expected (`order_money_un`), joins the balance
 * once the goods are received, leaves it by a withdrawal, and is taken back by a refund. Users
 * made with `as` share the sandbox of the shopper they come from, so what one does shows in the
 * figures of another. Later tests look at the ties between users and at the login for the mall.
 */
import { api } from '@sandbox/api'
import { findGoods } from '@sandbox/catalogue/goods'
import { expect, test } from 'vitest'
import { giveBack, idsOf, payOnline, previewOf, submit, type Person } from './buyer'
import { shopper } from './shopper'

const { share, national_distribution, distribution } = api
const GOODS = 5001

/**
 * The query stands behind `#/`, where URL counts it as part of the fragment and finds no
 * parameters. Without those two characters it is an ordinary query.
 */
const tokenIn = (link: string) => new URL(link.replace('#/', '')).searchParams.get('distribution_token')

async function follow(friend: Person, distributor: Person) {
  const { data } = await distributor.get(share.myqrcode)
  expect(await friend.post(distribution.bind_user, { distribution_token: tokenIn(data.link) })).toMatchObject({ code: 0 })
}

/**
 * An application alone stays at status 2 until the lever accepts it. The id must be that of the
 * same person, since the lever knows the user by id and not by session.
 */
async function becomeDistributor(person: Person, id: number) {
  await person.post(share.apply, { realname: '田小禾', tel: '13800001004' })
  expect(await person.get(share.check)).toMatchObject({ data: { status: 2 } })
  person.sandbox.levers.act('accept-distributor', { user_id: String(id) })
}

async function order(buyer: Person) {
  const { attrs: attr } = findGoods(GOODS)!.variants[0]!
  const placed = await submit(buyer, await previewOf(buyer, [{ mch_id: 0, goods_list: [{ goods_id: GOODS, attr, num: 1 }] }]), { payment: [1] })
  await (await payOnline(buyer, placed.data)).settle('paid')
  return idsOf(placed.data)[0]!
}

const receive = async (buyer: Person, order_id: number) => {
  buyer.sandbox.levers.act('ship-order', { order_id: String(order_id) })
  expect(await buyer.get(api.order.confirm, { order_id })).toMatchObject({ code: 0 })
}

test('commission follows those who brought the buyer, and a refund takes it back even below zero', async () => {
  const top = shopper(1003)
  const [middle, friend] = [top.as(1004), top.as(1001)]
  const figures = async (who: Person) => (await who.get(share.myshare)).data
  // The top user may start with money, so his share is measured as a difference, whereas the
  // middle one is expected to start at 0.00.
  const before = Number((await figures(top)).price.price)

  // Nobody gets a link before being accepted, so the friend can follow the middle user only after
  // `becomeDistributor`.
  expect(await middle.get(share.myqrcode)).toMatchObject({ code: 1 })
  await follow(middle, top)
  await becomeDistributor(middle, 1004)
  await follow(friend, middle)

  const id = await order(friend)
  const { order_money_un } = await figures(middle)
  expect(Number(order_money_un)).toBeGreaterThan(0)
  expect((await figures(middle)).price.price).toBe('0.00')

  // Whoever wins the buyer later has no part in this order.
  await follow(friend, top)
  await receive(friend, id)
  // The detail id of the order's goods is a hundred times the order id: order 12 has detail 1200.
  const paid = (await friend.get(api.order.refund_preview, { order_detail_id: id * 100 })).data.total_price
  // The direct distributor earns 6 % of what was paid and the one above him a third of that:
  // 200.00 paid gives 12.00 and 4.00. The lower precision for the third leaves room for rounding.
  expect(Number(order_money_un)).toBeCloseTo(Number(paid) * 0.06, 2)
  expect(await figures(middle)).toMatchObject({ price: { price: order_money_un }, order_money_un: '0.00' })
  expect(Number((await figures(top)).price.price) - before).toBeCloseTo(Number(order_money_un) / 3, 1)

  const { data: offer } = await middle.get(share.get_price)
  const wish = { money: offer.price.price, type: 1, cash_no: offer.cash_no, name: '田小禾', account: '13800001004' }
  // Each entry spoils an otherwise valid wish, because it is spread after it. All use the same
  // `cash_no`, so a refusal must not use that number up.
  const refusals = [{ money: 9999 }, { money: 0 }, { money: -1 }, { account: '不是账号' }, { type: 7 }, { type: 2, account: '6222020200112233445' }]
  for (const wrong of refusals) expect(await middle.post(share.withdraw, { ...wish, ...wrong }), JSON.stringify(wrong)).toMatchObject({ code: 1 })
  // The same number sent twice is accepted twice but paid once: `cash_price` below equals the
  // commission, not double.
  for (const _ of [1, 2]) expect(await middle.post(share.withdraw, wish)).toMatchObject({ code: 0 })
  expect(await figures(middle)).toMatchObject({ price: { price: '0.00', cash_price: order_money_un } })

  // The whole commission is already being withdrawn, so taking it back leaves the balance at minus
  // that amount.
  await giveBack(friend, id * 100)
  expect((await figures(middle)).price.price).toBe(`-${order_money_un}`)
  expect((await middle.get(share.mydetail)).data.list.map(({ status }) => status)).toEqual(['已扣回', '待审核', '已入账'])
  // A fresh number keeps the request from passing for a repeat of the earlier one. With a balance
  // below zero even 0.01 is refused.
  const { cash_no } = (await middle.get(share.get_price)).data
  expect(await middle.post(share.withdraw, { ...wish, money: 0.01, cash_no })).toMatchObject({ code: 1 })
})

test('what is paid at the door is expected alike by figures and orders', async () => {
  const top = shopper(1003)
  const expected = async () => Number((await top.get(share.myshare)).data.order_money_un)
  const before = await expected()
  const buyer = top.as(1002)
  const { attrs: attr } = findGoods(3001)!.variants[0]!
  const atDoor = await submit(buyer, await previewOf(buyer, [{ mch_id: 0, goods_list: [{ goods_id: 3001, attr, num: 1 }] }]), { payment: [2] })
  expect(atDoor.code).toBe(0)
  // The growth is compared with the newest order's own share, so both views have to reckon alike.
  // No link is followed here: the test relies on 1002 already belonging to the team of 1003.
  const [row] = (await top.get(share.myorder, { status: 1 })).data.list
  expect((await expected()) - before).toBeCloseTo(Number(row!.share_money))
})

test('a team that nobody has looked at for weeks has earned as much', async () => {
  // Each call starts a sandbox of its own, so the two results differ by the clock alone. Nothing
  // is requested between the jump and the reading of the figures.
  const earnings = async (days: number) => {
    const { as, sandbox } = shopper(1001)
    await as(1001).get(api.order.list, { status: -1 })
    sandbox.levers.moveClock(days * 86_400_000)
    return (await as(1003).get(share.myshare)).data.price
  }
  expect(await earnings(60)).toEqual(await earnings(0))
})

test('a refused withdrawal comes back', async () => {
  const { get, post, sandbox } = shopper(1003)
  const free = async () => (await get(share.get_price)).data
  const { price, cash_no } = await free()
  const wish = { money: 5, type: 0, cash_no, name: '陈医生', account: 'chen_doctor' }
  expect(await post(share.withdraw, wish)).toMatchObject({ code: 0 })
  expect(Number((await free()).price.price)).toBeCloseTo(Number(price.price) - 5)
  sandbox.levers.act('refuse-withdrawal', { cash_no })
  expect((await free()).price).toEqual(price)
  // The refused withdrawal stays in the list with its -5.00, though the balance is whole again.
  expect((await get(share.mydetail, { status: 4 })).data.list[0]).toMatchObject({ price: '-5.00', status: '无效' })
})

test('promoting and distributing are two matters, alike wherever the user is described', async () => {
  const distributor = shopper(2001)
  const recruit = distributor.as(1001)
  await recruit.post(national_distribution.bind_promoter)
  // `is_distributor` is given twice in one answer, at the top and in `user_info`, and the two must
  // agree.
  for (const [person, is_distributor, promoter_type] of [[distributor, 1, 0], [recruit, 0, 2]] as const) {
    const { data } = await person.get(api.user.user_index)
    expect(data).toMatchObject({ is_distributor, promoter_type, user_info: { is_distributor } })
  }
  const login = await distributor.post(api.passport.app_login, { mobile: '13800002001', password: 'jihe2001' })
  expect(login).toMatchObject({ data: { is_distributor: 1 } })
})

test('a promoter keeps his team of distributors when one of them follows his link', async () => {
  const top = shopper(1003)
  const { distribution_token } = (await top.get(api.default.goods, { id: GOODS })).data
  expect(await top.as(2001).post(distribution.bind_user, { distribution_token })).toMatchObject({ code: 0 })
  expect((await top.get(share.myteam, { level: 0 })).data.list.map(({ id }) => id)).toContain(2001)
})

test('becoming a promoter ends the tie to another one, once', async () => {
  const customer = shopper(2005)
  expect(await customer.get(national_distribution.check_promoter)).toMatchObject({
    data: { is_remove: true, bind_name: '陈医生', is_apply: false },
  })
  // The second call must succeed as well, and `is_pop` must still be 0 after it.
  for (const _ of [1, 2]) expect(await customer.post(national_distribution.bind_promoter)).toMatchObject({ code: 0 })
  expect(await customer.get(national_distribution.check_promoter)).toMatchObject({ data: { is_remove: false, is_pop: 0, is_apply: true } })
})

test('a login for the mall leads nowhere else', async () => {
  const { post } = shopper(1001)
  const urlFor = async (redirect_uri: string) => (await post(api.user.get_o2o_login_url, { redirect_uri })).url
  // The nickname is joined with `?` when the route has no query and with `&` when it has one.
  expect(await urlFor('')).toMatch(/^http:\/\/shop\/site\/#\/mall\?nickname=/)
  expect(await urlFor('http://shop/site/#/mall/stores?id=1')).toMatch(/#\/mall\/stores\?id=1&nickname=/)
  // The host and the whole first step of the route must fit: `/mallet` merely begins like `/mall`
  // and gets no address.
  for (const foreign of ['https://elsewhere.example/#/mall', '//elsewhere.example/site/#/mall', 'http://shop/site/#/mallet', 'javascript:alert(1)'])
    expect(await urlFor(foreign), foreign).toBeUndefined()
})
