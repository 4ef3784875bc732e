/*
 * Tests the cart from both ends: taps and drags change what the phone shows, and the sandbox's
 * world tells what has been recorded. The helpers find rows by their text and lines by their
 * number, so that a test can compare the two. Levers make the server slow, shrink the stock or end
 * a login. A change that the app sends without a message is polled for, while one that ends in a
 * toast is read from the world after it.
 */
import { api } from '@sandbox/api'
import { cartLines } from '@sandbox/cart/lines'
import { openCoupons } from '@sandbox/coupons/spending'
import { favouriteGoods } from '@sandbox/favourites'
import { takenMarkups } from '@sandbox/offers/markups'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const CART = '/pages/cart/cart'
const LIN = 1001

const lines = ({ sandbox }: PhoneApp, userId = LIN) => cartLines(sandbox.world, userId)
const lineOf = (app: PhoneApp, id: number) => lines(app).find((line) => line.id === id)

/**
 * Only articles inside a region count as rows of the cart, since the lines of a shop stand in a
 * region named after it.
 */
const rows = ({ front }: PhoneApp) => front.getByRole('region').getByRole('article')
const row = (app: PhoneApp, name: string) => rows(app).filter({ hasText: name })
const mark = (app: PhoneApp, name: string) => row(app, name).getByRole('checkbox')
/**
 * A string matches any part of a name, and the first match is tapped. Where several rows offer the
 * same button, the order on the page decides.
 */
const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name }).first().click()
const total = ({ front }: PhoneApp) => front.getByText('合计：')

test('what is bought on the home tab counts on the badge and stands first in the cart', async ({ app }) => {
  await app.launch('/pages/index/index', { user: '田小禾' })
  const buy = app.front.getByRole('button', { name: '加入购物车' }).first()
  await buy.scrollIntoViewIfNeeded()
  await buy.click()
  const sheet = app.front.getByRole('dialog')
  const name = (await sheet.getByRole('heading').first().textContent())!
  await sheet.getByRole('button', { name: '加入购物车' }).click()
  await app.expectToast('加入购物车成功')
  const tab = app.front.getByRole('navigation').getByRole('button', { name: /^购物车/ })
  await expect(tab).toContainText('1')
  await tab.click()
  await app.expectPage(CART)
  await expect(rows(app).first()).toContainText(name.trim())
  // A digit other than 0 means that the new line is already chosen and priced.
  await expect(total(app)).toContainText(/[1-9]/)
})

test('quantities answer every tap while the server is slow, and the newest counts', async ({ app }) => {
  const { sandbox, front } = app
  await app.launch(CART, { user: '林小满' })
  await tap(app, '修改数量，现在2件')
  const number = front.getByLabel('数量', { exact: true })
  const more = front.getByRole('button', { name: '增加' })
  // With answers 1.5 seconds late, the numbers read below must come from the page itself and not
  // from the server.
  sandbox.levers.delay(api.cart.edit_cart_status, 1500)
  // The taps run inside the page, so no round trip to the test slows them down. The empty timeout
  // after each lets the page draw before the field is read: from 2 pieces, four taps show 3, 4, 5
  // and 6.
  const shown = await more.evaluate(async (button: HTMLElement) => {
    const numbers: string[] = []
    for (let taps = 0; taps < 4; taps++) {
      button.click()
      await new Promise((resolve) => setTimeout(resolve))
      numbers.push(button.parentElement!.querySelector('input')!.value)
    }
    return numbers
  })
  expect(shown).toEqual(['3', '4', '5', '6'])
  await number.fill('8')
  await expect.poll(() => lineOf(app, 2101)?.num).toBe(8)
  await app.settle()
  // Four taps and one typed number make five changes. Fewer than five requests show that changes
  // made during the delay were put together.
  expect(sandbox.requests.filter(({ path }) => path.endsWith('edit-cart-status')).length).toBeLessThan(5)

  sandbox.levers.restore()
  // The stock now equals the 8 pieces in the cart, so asking for a ninth must fail and the row
  // must fall back to x8. The next attempt gets another message, and the total must come out as it
  // was before both.
  sandbox.levers.act('set-stock', { goods_id: '3001', num: '8' })
  const before = await total(app).textContent()
  await more.click()
  await app.expectToast('商品库存不足或超出限购数量')
  await expect(row(app, '维生素C')).toContainText('x8')
  await tap(app, '修改数量，现在8件')
  await more.click()
  await app.expectToast('不能再多了')
  expect(await total(app).textContent()).toBe(before)
})

test('lines are chosen, swiped away, collected and cleared out', async ({ app }) => {
  const { sandbox, front } = app
  await app.launch(CART, { user: '林小满' })
  const all = front.getByRole('checkbox', { name: '全选' })
  await expect(all).not.toBeChecked()
  await mark(app, '布洛芬混悬液').click()
  // The line just ticked was the last one missing, so the mark for the whole cart follows by
  // itself.
  await expect(all).toBeChecked()
  await mark(app, '血压计').click()
  await expect(front.getByRole('checkbox', { name: '选择睿衡医疗器械专营店的商品' })).not.toBeChecked()
  await expect.poll(() => lineOf(app, 2106)?.isChecked).toBe(false)
  // One line is off at this point, so the first tap completes the choice and the second clears it.
  await all.click()
  await all.click()
  await expect(total(app)).toHaveText('合计：¥0.00')
  await tap(app, '结算')
  await app.expectToast('您还没有选择商品哦')

  await row(app, '宁夏枸杞').scrollIntoViewIfNeeded()
  // The finger goes 90 to the left and 4 down, and a swipe that is slightly aslant must still
  // uncover the delete button.
  await app.drag(row(app, '宁夏枸杞'), -90, 4)
  await tap(app, '删除')
  await app.expectToast('删除成功')
  await expect(row(app, '宁夏枸杞')).toHaveCount(0)

  await tap(app, '管理')
  await tap(app, '收藏')
  await app.expectToast('请选择商品')
  await mark(app, '深海鱼油').click()
  await tap(app, '收藏')
  await app.expectToast('收藏成功')
  expect([...favouriteGoods(sandbox.world, LIN)]).toContain(3023)

  await tap(app, '管理')
  await mark(app, '布洛芬缓释胶囊').click()
  await tap(app, '删除')
  await expect(row(app, '布洛芬缓释胶囊')).toHaveCount(0)
  // Out of 2101 to 2108 three numbers are missing: one line was swiped away, one collected and one
  // deleted. Collecting therefore takes a line out of the cart as well.
  expect(lines(app).map(({ id }) => id)).toEqual([2101, 2103, 2105, 2106, 2108])
  await expect(front.getByRole('navigation')).toContainText('5')
})

test('a coupon and an exchange offer lower the total that is settled', async ({ app }) => {
  const { sandbox, front } = app
  await app.launch(CART, { user: '林小满' })
  await front.getByRole('region', { name: '睿衡医疗器械专营店' }).getByRole('button', { name: '领券' }).click()
  // Counted before the tap, so that the check holds however many coupons the sample user has.
  const coupons = openCoupons(sandbox.world, LIN).length
  await tap(app, '立即领取')
  await app.expectToast('领取成功')
  expect(openCoupons(sandbox.world, LIN)).toHaveLength(coupons + 1)
  await tap(app, '关闭')

  await tap(app, '换购霁禾 弹力创可贴')
  await app.expectToast('加入成功')
  await expect(front.getByText('修改换购')).toBeVisible()
  expect(takenMarkups(sandbox.world, LIN)).toHaveLength(1)
  await tap(app, /查看明细/)
  await expect(front.getByRole('dialog')).toContainText('换购优惠减￥8.00')

  await tap(app, '结算')
  await app.expectPage('/pages/confirmOrder/confirmOrder')
  expect(decodeURIComponent(app.page.url())).toContain(
    '[{"mch_id":0,"goods_list":[{"cart_id":2101},{"cart_id":2102},{"cart_id":2103}]},' +
      '{"mch_id":1,"goods_list":[{"cart_id":2104},{"cart_id":2105}]},{"mch_id":3,"goods_list":[{"cart_id":2106}]}]',
  )
})

test('nobody sees the cart of the user before him', async ({ app }) => {
  const { sandbox, front } = app
  await app.launch(CART, { user: '林小满', platform: 'ios', phone: { answers: { apple: 'apple-zhou' } } })
  await expect(row(app, '维生素C')).toBeVisible()
  // The login ends on the server only. The phone learns of it with its next request, which the
  // tick below sets off.
  sandbox.levers.endLogin(LIN)
  await mark(app, '维生素C').click()
  await app.expectPage('/pages/login/login')
  // Going back without a login must show an empty cart, not the lines that were drawn before.
  await app.page.goBack()
  await expect(front.getByText('快来登录吧，开启你的购物车~')).toBeVisible()
  await expect(front.getByRole('article')).toHaveCount(0)

  await tap(app, '登录')
  await front.getByRole('checkbox', { name: '同意协议' }).click()
  await tap(app, 'Apple 登录')
  await app.expectPage(CART)
  // The Apple account set at the launch belongs to user 1002, so the rows must match his lines and
  // not Lin's.
  await expect(rows(app)).toHaveCount(lines(app, 1002).length)
  await expect(row(app, '维生素C')).toHaveCount(0)
})
