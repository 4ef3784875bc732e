/*
 * Plays group buying through to its possible ends: filled by friends, run out of time, or avoided
 * by buying alone. Friends and the passing of hours are supplied by levers of the sandbox, so the
 * app learns of them when a page is shown again or pulled down. Two of the tests share the steps
 * that open a new group and continue on the group page where those steps end. Orders and money are
 * read from the sandbox world.
 */
import { purseOf } from '@sandbox/funds/accounts'
import { ordersOf } from '@sandbox/orders/book'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const HOUR = 3_600_000
const BUYER = 1001

/**
 * Reads the book anew on each call, so a change made by a lever is seen by calling it again.
 */
const ownOrders = ({ sandbox }: PhoneApp) => ordersOf(sandbox.world, BUYER, 'group')

/** Buys for a new group from the balance, which covers it all. */
async function openGroup(app: PhoneApp) {
  const { front } = app
  const tap = (name: string) => front.getByRole('button', { name, exact: true }).click()
  await app.launch('/promotion/pt/goods/goods?id=5', { user: BUYER })
  // The same button serves twice: the first click brings up the choices, and the second goes on to
  // the order.
  const open = front.getByRole('toolbar', { name: '购买' }).getByRole('button', { name: '拼团' })
  await open.click()
  await tap('2g×10条')
  await tap('原味')
  await open.click()
  await app.expectPage('/promotion/pt/orderSubmie/orderSubmie')
  await tap('立即支付')
  await app.expectPage('/promotion/pt/group/group')
}

test('the button whose price the sheet shows buys, the other one changes the price', async ({ app }) => {
  const { front, page } = app
  await app.launch('/promotion/pt/index/index', { user: 1001 })
  await front.getByRole('article').filter({ hasText: '维生素C' }).click()
  await app.expectPage('/promotion/pt/goods/goods')

  const bar = front.getByRole('toolbar', { name: '购买' })
  const choose = (name: string) => front.getByRole('button', { name, exact: true }).click()
  await bar.getByRole('button', { name: '拼团' }).click()
  // Nothing has been chosen yet, so the second tap must ask for the attributes instead of leading
  // on.
  await bar.getByRole('button', { name: '拼团' }).click()
  await app.expectToast('请选择属性')
  for (const value of ['5人团', '100片', '草莓']) await choose(value)
  await expect(front.getByText('已选：100片;草莓').last()).toBeVisible()
  await expect(bar).toContainText('¥35.40')
  // The sheet was opened for a group, so this tap switches it to the single price and hides the
  // group sizes. The next tap on the same button buys.
  await bar.getByRole('button', { name: '单独购买' }).click()
  await expect(front.getByRole('heading', { name: '拼团人数' })).toBeHidden()
  await bar.getByRole('button', { name: '单独购买' }).click()
  await app.expectPage('/promotion/pt/orderSubmie/orderSubmie')
  // The order type travels in the address as encoded JSON, so the address is decoded before the
  // search.
  expect(decodeURIComponent(page.url())).toContain('"type":"ONLY_BUY"')
})

test('a group is watched until friends have filled it, and another one until its time is over', async ({ app }) => {
  const { front, sandbox } = app
  const [own, strangers] = [4201, 4211]
  await app.launch(`/promotion/pt/group/group?oid=${own}`, { user: 1001 })
  await front.getByRole('button', { name: '邀请好友参团' }).click()
  await app.page.getByRole('button', { name: '发送', exact: true }).click()
  // The friend joins while the user's own group is still open; going to the other group and back
  // must then show it as filled.
  sandbox.levers.act('join-group', { order_id: String(own) })
  await app.visit(`/promotion/pt/group/group?oid=${strangers}`)
  await expect(front.getByRole('button', { name: '我要参团' })).toBeVisible()

  await app.page.goBack()
  await expect(front.getByText('拼团成功', { exact: true })).toBeVisible()
  // Two hours are enough for the strangers' group to expire, so the page opened next must show it
  // as failed.
  sandbox.levers.moveClock(2 * HOUR)
  await app.visit(`/promotion/pt/group/group?oid=${strangers}`)
  await expect(front.getByText('拼团失败', { exact: true })).toBeVisible()
})

test('a group is opened and shared, friends fill it, and it is shipped', async ({ app }) => {
  const { front, sandbox } = app
  await openGroup(app)
  await expect(front.getByText('还差1人拼团成功')).toBeVisible()
  await front.getByRole('button', { name: '邀请好友参团' }).click()
  await expect(app.page.getByRole('article', { name: '分享内容' })).toContainText('益生菌')
  await app.page.getByRole('button', { name: '发送', exact: true }).click()

  const order_id = String(ownOrders(app)[0]!.id)
  sandbox.levers.act('join-group', { order_id })
  // Pulling the page down makes it load again; the join happened on the server, behind the page's
  // back.
  await app.drag(front.locator('.page-frame__scroller'), 0, 260)
  await expect(front.getByText('拼团成功', { exact: true })).toBeVisible()
  sandbox.levers.act('ship-order', { order_id })
  expect(ownOrders(app)[0]!.shippedAt).toBeDefined()
})

test('a group that nobody joins fails, and pays back', async ({ app }) => {
  const { front, sandbox } = app
  const money = () => purseOf(sandbox.world, BUYER).money
  // Taken before the group is opened, since the payment is part of opening it.
  const before = money()
  await openGroup(app)
  await expect(front.getByText('还差1人拼团成功')).toBeVisible()
  // Proves that money really left the purse. Otherwise the equality at the end would also hold if
  // nothing had been paid or refunded.
  expect(money()).toBeLessThan(before)

  sandbox.levers.moveClock(24 * HOUR)
  await app.drag(front.locator('.page-frame__scroller'), 0, 260)
  await expect(front.getByText('拼团失败', { exact: true })).toBeVisible()
  expect(money()).toBe(before)
  await front.getByRole('button', { name: '更多优惠活动' }).click()
  await app.expectPage('/promotion/pt/index/index')
})
