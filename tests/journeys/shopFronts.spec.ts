/*
 * Follows, searches and browses shops, and buys in one of them. The following is checked on the
 * shop's front page, on its introduction and in the sandbox's world, which all have to agree after
 * each change. The second test opens another shop on top of the first and returns, to see that the
 * pages underneath still belong to the first one.
 */
import { catalogue } from '@sandbox/catalogue/goods'
import { followedShops } from '@sandbox/shops/followed'
import { ordersOf } from '@sandbox/orders/book'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const LIN = 1001
const CARE = 5
/**
 * Picked from the catalogue by shop and family, so the test does not depend on the id or title of
 * the goods.
 */
const toothpaste = catalogue.find(({ shop, family }) => shop === CARE && family.name.includes('牙膏'))!

const cards = ({ front }: PhoneApp) => front.getByRole('article')
/**
 * Takes the first button whose name contains the text. '关注' is also part of '已关注', which is why
 * the calls below use /^关注$/ for the state without a follow.
 */
const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name }).first().click()

test('a customer follows a shop, searches it and buys there', async ({ app }) => {
  const { front, page, sandbox } = app
  // A function, because the set has to be read anew after each tap.
  const follows = () => followedShops(sandbox.world, LIN).has(CARE)
  await app.launch(`/pages/goods/goods?id=${toothpaste.id}`, { user: '林小满' })
  await tap(app, /进店逛逛/)
  await app.expectPage('pages/store/index/index')

  await tap(app, /^关注$/)
  await expect(front.getByRole('button', { name: '已关注' })).toBeVisible()
  expect(follows()).toBe(true)
  const openIntroduction = async () => {
    await tap(app, '沁舒个护官方店')
    await app.expectPage('pages/store/introduce/introduce')
  }
  await openIntroduction()
  await expect(front.getByRole('button', { name: '已关注' })).toBeVisible()
  await tap(app, '返回')
  await app.expectPage('pages/store/index/index')
  await expect(front.getByRole('button', { name: '已关注' })).toBeVisible()
  await openIntroduction()
  await tap(app, '已关注')
  await expect(front.getByRole('button', { name: /^关注$/ })).toBeVisible()
  expect(follows()).toBe(false)
  await tap(app, '返回')
  await expect(front.getByRole('button', { name: /^关注$/ })).toBeVisible()

  await tap(app, '全部商品')
  await app.expectPage('pages/store/goods/goods')
  // No card may lack the shop's brand, so goods of other shops would be noticed here.
  await expect(cards(app).filter({ hasNotText: '沁舒' })).toHaveCount(0)
  await tap(app, '请输入搜索内容')
  await front.getByRole('searchbox').fill('牙膏')
  await page.keyboard.press('Enter')
  // The button on a card opens the sheet for the cart, while a click on the card itself, as
  // further below, leads to the page of the goods.
  await cards(app).filter({ hasText: toothpaste.title }).getByRole('button').click()
  await front.getByRole('dialog').getByRole('button', { name: '加入购物车' }).click()
  await app.expectToast('加入购物车成功')
  await cards(app).filter({ hasText: toothpaste.title }).click()
  await app.expectPage('pages/goods/goods')
  await app.buyNow()
  await front.getByRole('button', { name: '立即支付', exact: true }).click()
  await app.settlePayment('paid')
  await app.expectToast('订单支付成功')
  expect(ordersOf(sandbox.world, LIN)[0]).toMatchObject({ seller: CARE, lines: [{ goods: { id: toothpaste.id } }] })
})

test('a shop is browsed by its categories, and keeps to itself after a look at another one', async ({ app }) => {
  const { front, page } = app
  await app.launch('/pages/store/classify/classify?mch_id=4')
  await tap(app, '更多')
  await app.expectPage('pages/store/classify-list/classify-list')
  await expect(cards(app).first()).toBeVisible()
  await tap(app, '筛选')
  // A highest price of 1 is below what this category sells, which brings up the hint for an empty
  // result.
  await front.getByLabel('最高价').fill('1')
  await tap(app, '确定')
  await expect(front.getByText('没有符合条件的商品，换个条件试试吧')).toBeVisible()
  await tap(app, '返回')

  // Shop 6 is opened while a page of shop 4 waits underneath. After the return, the search has to
  // work for shop 4 again.
  await app.visit('/pages/store/index/index?mch_id=6')
  await expect(front.getByText('联系电话')).toBeVisible()
  await expect(front.getByText('联系客服')).toHaveCount(0)
  await tap(app, '返回')
  await tap(app, '搜索本店商品')
  await front.getByRole('searchbox').fill('☂')
  await page.keyboard.press('Enter')
  await expect(front.getByText('没有找到相关商品，换个词试试吧')).toBeVisible()
  await tap(app, '清空')
  // An empty search lists the shop's goods, and the name on the first card shows whose they are:
  // those of shop 4, not of shop 6 visited in between.
  await front.getByRole('searchbox').fill('')
  await page.keyboard.press('Enter')
  await expect(cards(app).first()).toContainText('初禾')
})
