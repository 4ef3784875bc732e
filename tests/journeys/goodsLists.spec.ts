/*
 * Checks the lists in which goods and shops are found: categories, brands, shops, and the offers
 * reached from the cart. The recurring method is to filter the cards by a text they should not
 * contain and expect none, with a further check where an empty list would pass as well. The cart
 * tests move between the cart and an offer list, and what was added on one must change what the
 * other shows. Cart lines and taken offers are confirmed in the sandbox world.
 */
import { catalogue } from '@sandbox/catalogue/goods'
import { cartLines } from '@sandbox/cart/lines'
import { takenMarkups } from '@sandbox/offers/markups'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const LIN = 1001

const cards = ({ front }: PhoneApp) => front.getByRole('article')
const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name }).first().click()

test('a category leads to its goods, which are narrowed by price and brand', async ({ app }) => {
  const { front } = app
  app.sandbox.levers.act('lay-out-categories', { style: '4' })
  await app.launch('/pages/cat/cat')
  await tap(app, '更多')
  await app.expectPage('pages/goodsList/goodsList')
  await front.getByRole('tab', { name: '退热止痛' }).click()
  await expect(cards(app).first()).toContainText(/退烧|止痛/)
  await front.getByRole('tab', { name: '全部' }).click()

  await tap(app, '筛选')
  await front.getByLabel('最低价').fill('-20')
  await tap(app, '确定')
  await app.expectToast('价格不能小于0')
  // The limits are entered the wrong way round on purpose. The list must treat 20 and 8 as the
  // range from 8 to 20.
  await front.getByLabel('最低价').fill('20')
  await front.getByLabel('最高价').fill('8')
  await tap(app, '安澈')
  await tap(app, '确定')
  await expect(cards(app).filter({ hasNotText: '安澈' })).toHaveCount(0)
  // The first character is the currency sign, which Number could not read.
  const prices = (await cards(app).locator('.price__sum').allTextContents()).map((text) => Number(text.slice(1)))
  // An empty list would satisfy both the brand check above and the loop below.
  expect(prices.length).toBeGreaterThan(1)
  for (const price of prices) expect(price >= 8 && price <= 20, String(price)).toBe(true)

  await tap(app, '筛选')
  // The exchanged limits are also written back into the fields. Setting the upper one to 8 then
  // leaves a range from 8 to 8, in which this brand has nothing.
  await expect(front.getByLabel('最低价')).toHaveValue('8')
  await front.getByLabel('最高价').fill('8')
  await tap(app, '确定')
  await expect(front.getByText('没有符合条件的商品，换个条件试试吧')).toBeVisible()
})

test('goods that a reduction still lacks are added from the cart', async ({ app }) => {
  const { front, sandbox } = app
  await app.launch('/pages/cart/cart', { user: '林小满' })
  const shop = front.getByRole('region', { name: '霁禾官方大药房' })
  // Changes which goods count towards the total, so that the reduction from 199 is not reached
  // yet.
  await shop.getByRole('article').filter({ hasText: '深海鱼油' }).getByRole('checkbox').click()

  await shop.getByRole('button', { name: /满199减50/ }).click()
  await app.expectPage('pages/cart/activity')
  await cards(app).filter({ hasText: '海澄 维生素C' }).getByRole('button').click()
  const sheet = front.getByRole('dialog')
  // The double click raises the quantity from 1 to 3, which the cart line confirms.
  await sheet.getByRole('button', { name: '增加' }).click({ clickCount: 2 })
  await sheet.getByRole('button', { name: '加入购物车' }).click()
  await app.expectToast('加入购物车成功')
  expect(cartLines(sandbox.world, LIN)[0]).toMatchObject({ num: 3 })

  await tap(app, '返回')
  await tap(app, /查看明细/)
  await expect(front.getByRole('dialog')).toContainText('满减优惠减￥50.00')
})

test('an exchange offer is chosen once, and only from the total that it asks for', async ({ app }) => {
  const { front, sandbox } = app
  const choose = (name: string) => cards(app).filter({ hasText: name }).getByRole('button').click()
  await app.launch('/pages/cart/cart', { user: '林小满' })
  const shop = front.getByRole('region', { name: '霁禾官方大药房' })
  await shop.getByRole('article').filter({ hasText: '深海鱼油' }).getByRole('checkbox').click()
  // The label tells whether an offer has been taken: 去换购 before, 修改换购 afterwards.
  await shop.getByRole('button', { name: /去换购/ }).click()
  await app.expectPage('pages/cart/activity')
  await choose('医用外科口罩')
  await app.expectToast('不满足换购条件')
  await choose('弹力创可贴')
  await front.getByRole('dialog').getByRole('button', { name: '加入购物车' }).click()
  await app.expectToast('加购成功')
  expect(takenMarkups(sandbox.world, LIN)).toHaveLength(1)

  await tap(app, '返回')
  await shop.getByRole('button', { name: /修改换购/ }).click()
  // The same offer again must be refused with a toast, not added as a second piece.
  await choose('弹力创可贴')
  await app.expectToast('每种换购商品只能选择一件')
})

test('several exchange offers go into the cart together', async ({ app }) => {
  const { front, sandbox } = app
  // Stands for a choice made earlier and handed over in the link. It is JSON, so it has to be
  // encoded to survive as one query value.
  const chosenBefore = JSON.stringify([{ id: 7011, name: '弹力创可贴', price: '9.90', add_price: '1.90', pic: '' }])
  await app.launch(`/promotion/new_features/prefecture/prefecture?price=129&addprice=${encodeURIComponent(chosenBefore)}`, { user: LIN })
  const offer = (name: string) => front.getByRole('checkbox', { name: new RegExp(name) })
  await expect(offer('弹力创可贴')).toBeChecked()
  // The total of 129 from the link is too low for this offer.
  await expect(offer('碳酸钙D3片')).toBeDisabled()
  await offer('免洗洗手凝胶').click()
  await front.getByRole('tab', { name: '家庭常备超值换购' }).click()
  // Its absence shows that the other tab has really replaced the list before the next offer is
  // chosen.
  await expect(offer('碳酸钙D3片')).toHaveCount(0)
  await offer('医用外科口罩').click()
  // The sum spans both tabs and includes the offer from the link: 1.90 of the 15.70 belongs to it.
  await expect(front.getByText('换购金额')).toContainText('￥15.70')

  // One offer came with the link and two were clicked.
  await tap(app, '已选(3)')
  await tap(app, /移除.*洗手凝胶/)
  // After the removal two offers remain. The first saves 9.90 less 1.90, that is 8.00, which
  // leaves 10.00 for the masks.
  await expect(front.getByText('优惠：')).toHaveText('优惠：¥18.00')
  await tap(app, '确定换购')
  await app.expectToast('加购成功')
  expect(takenMarkups(sandbox.world, LIN).map(({ offer }) => offer.id)).toEqual([7011, 7013])
  await app.expectPage('pages/index/index')
  await front.getByRole('navigation').getByRole('button', { name: /^购物车/ }).click()
  await expect(front.getByRole('button', { name: /修改换购/ })).toBeVisible()
})

test('a brand is searched among its own goods', async ({ app }) => {
  const { front, page } = app
  await app.launch('/pages/brand/brand?id=2')
  await expect(cards(app).filter({ hasNotText: '禾康' })).toHaveCount(0)
  await front.getByRole('searchbox').fill('维生素C')
  await page.keyboard.press('Enter')
  await expect(cards(app).filter({ hasNotText: '维生素C' })).toHaveCount(0)
  await tap(app, '清空')
  await tap(app, '销量')
  // Cards without the search word prove that the search was cleared, and their brand proves that
  // the list still keeps to it.
  await expect(cards(app).filter({ hasNotText: '维生素C' }).first()).toContainText('禾康')
})

test('shops are found by what they sell and by how near they are', async ({ app }) => {
  const { front, page, sandbox } = app
  await app.launch('/pages/store-list/index')
  await expect(cards(app)).toHaveCount(6)
  await front.getByRole('searchbox').fill('枸杞')
  await page.keyboard.press('Enter')
  await expect(cards(app).first()).toContainText('42300 人关注')
  await expect(cards(app).filter({ hasText: '睿衡医疗' })).toHaveCount(0)

  // Withdraws everything that shop 6 sells. The shop must stay in the street, in its place by
  // distance, with a note that it has no goods.
  for (const { id, shop } of catalogue) if (shop === 6) sandbox.levers.act('withdraw-goods', { goods_id: String(id) })
  await app.visit('/pages/shopStreet/shopStreet')
  await expect(cards(app).first()).toContainText(/禾邻大药房.*220m.*店铺暂无商品/)
  await expect(cards(app).last()).toContainText('km')
})
