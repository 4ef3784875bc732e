/*
 * Follows a single goods page from the choice of a variant to the cart, the checkout and a shared
 * link. Levers of the sandbox change stock, delays and sale status while the app is running, and
 * the results are read from the screen, from the page link and from the sandbox world. The price
 * test is generated from a table, one test for each row. In the sharing test two users take turns
 * in the same world, and the second follows the very link that the first handed over.
 */
import { api } from '@sandbox/api'
import { cartLines } from '@sandbox/cart/lines'
import { tieOf } from '@sandbox/commission/ties'
import { parseLink } from '@/platform/pages/link'
import type { ShareCard } from '@/platform/share'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const GOODS = '/pages/goods/goods'

/**
 * Searches inside the toolbar, because the open sheet can have a button of the same name.
 */
const buy = ({ front }: PhoneApp, name: string) =>
  front.getByRole('toolbar', { name: '购买' }).getByRole('button', { name, exact: true }).click()

/**
 * Reads the route from the part of the address after the hash and splits it into path and options,
 * which shows what one page passed to the next.
 */
const presentLink = ({ page }: PhoneApp) => parseLink(decodeURI(new URL(page.url()).hash.slice(1)))

test('what is sold out cannot be chosen, and what is chosen lies in the cart', async ({ app }) => {
  const { front, sandbox } = app
  await app.launch(`${GOODS}?id=3001`, { user: 1002 })
  await buy(app, '加入购物车')
  const sheet = front.getByRole('dialog')
  const value = (name: string) => sheet.getByRole('button', { name, exact: true })
  await expect(value('青柠')).toBeDisabled()
  // This choice frees 青柠, which was disabled a moment ago; choosing 青柠 then blocks 60片 in turn.
  // The two values exclude each other in both directions.
  await value('100片').click()
  await value('青柠').click()
  await expect(value('60片')).toBeDisabled()
  await expect(sheet.getByText('已选规格：100片;青柠')).toBeVisible()
  await sheet.getByRole('button', { name: '增加' }).click()
  await app.settle(300)
  // Two seconds of delay keep the loading toast up long enough to be seen before the success toast
  // replaces it.
  sandbox.levers.delay(api.cart.cart_num, 2000)
  await buy(app, '加入购物车')
  await app.expectToast('加载中')
  await app.expectToast('加入购物车成功')
  await expect(sheet).toBeHidden()
  const [line] = cartLines(sandbox.world, 1002)
  expect(line).toMatchObject({ num: 2, goods: { id: 3001 }, variant: { attrs: [{ attr_name: '100片' }, { attr_name: '青柠' }] } })

  sandbox.levers.act('set-stock', { goods_id: '3001', num: '0' })
  await front.getByRole('button', { name: '选择' }).click()
  await expect(sheet).toBeVisible()
  await app.page.reload()
  // The first tap opens the sheet, and the second one, after a pause, tries to buy.
  await buy(app, '立即购买')
  await app.settle(300)
  await buy(app, '立即购买')
  await app.expectToast('商品库存不足联系客服补货')
})

/**
 * Each quantity maps to the price, the old price and the full_id expected at the checkout. The
 * amounts are totals, not unit prices: 6 pieces at 37.10 make 222.60, and at the old 39.00 they
 * make 234.00.
 */
const prices = [
  { of: 'members', id: 3001, at: { 1: ['37.10', '39.00', ''], 6: ['222.60', '234.00', 1], 11: ['408.10', '429.00', 2] } },
  { of: 'everybody for a while', id: 3019, at: { 2: ['172.40', '196.00', ''], 3: ['258.60', '294.00', 1] } },
  { of: 'a partner shop', id: 5001, at: { 2: ['350.20', '398.00', ''], 3: ['525.30', '597.00', 3] } },
]

for (const { of, id, at } of prices) {
  test(`the price for ${of} follows the quantity, and the checkout gets the best reduction`, async ({ app }) => {
    const { page } = app
    await app.launch(`${GOODS}?id=${id}`, { user: 1001 })
    // Object.entries yields the quantities as strings, which suits fill; the comparison below
    // turns them back into numbers.
    for (const [quantity, [price, old, full_id]] of Object.entries(at)) {
      await app.buyNow(async (sheet) => {
        await sheet.getByLabel('数量').fill(quantity)
        await expect(sheet.getByText(`原价¥${old}`)).toBeVisible()
        await expect(sheet.getByText(`￥${price}`)).toBeVisible()
      })
      const { options } = presentLink(app)
      expect(options).toMatchObject({ vr_type: '0', confirm_title: '提交订单' })
      // The goods are grouped by shop, and mch_id is 3 for the partner's goods and 0 for the
      // others.
      expect(JSON.parse(options.mch_list)).toMatchObject([
        { mch_id: id === 5001 ? 3 : 0, full_id, goods_list: [{ goods_id: String(id), num: Number(quantity) }] },
      ])
      await page.goBack()
      await app.expectPage(GOODS)
      // So soon after the last tap on it the button takes another one for haste.
      await page.waitForTimeout(500)
    }
  })
}

test('a promoter shares a goods without his login, is thanked, and wins whoever follows the link', async ({ app }) => {
  const { front, page, sandbox } = app
  // The answer to the share question is prepared, so the phone does not stop to ask.
  await app.launch(`${GOODS}?id=1001`, { user: 1002, phone: { answers: { share: 'sent' } } })
  await front.getByRole('button', { name: '分享' }).click()
  await front.getByRole('button', { name: '微信' }).click()
  await expect(front.getByText('满59元可用')).toBeVisible()

  const card = await page.evaluate(() => window.phone!.handedOver.find(({ kind }) => kind === 'share') as ShareCard)
  const token = await page.evaluate(() => JSON.parse(localStorage.getItem('app:ACCESS_TOKEN')!) as string)
  expect(card).toMatchObject({ scene: 'WXSceneSession', type: 0, title: expect.stringContaining('感冒灵颗粒') })
  // The whole card is searched as text, so the token is found in whichever field it might stand.
  expect(JSON.stringify(card)).not.toContain(token)

  // Keeps what follows the hash, so the link opens in the app under test for another user.
  await app.launch(`/${card.href!.split('#/')[1]}`, { user: 1001 })
  await expect(front.getByRole('toolbar', { name: '购买' })).toBeVisible()
  // The toolbar can be visible before the tie is recorded, hence the polling; until then there may
  // be no tie at all.
  await expect.poll(() => tieOf(sandbox.world, 1001)?.by).toBe(1002)
})

test('goods that are off sale say so and lead back', async ({ app }) => {
  const { front, page, sandbox } = app
  // The home page is opened first so that there is a page to lead back to.
  await app.launch('/pages/index/index', { user: 1001 })
  await app.expectPage('/pages/index/index')
  sandbox.levers.act('withdraw-goods', { goods_id: '1001' })
  await app.visit(`${GOODS}?id=1001`)
  await app.expectToast('商品不存在或已下架')
  await app.expectPage('/pages/index/index')

  sandbox.levers.act('return-goods', { goods_id: '1001' })
  await app.visit(`${GOODS}?id=1001`)
  await expect(front.getByRole('toolbar', { name: '购买' })).toBeVisible()
  await page.goBack()
  await app.expectPage('/pages/index/index')
})
