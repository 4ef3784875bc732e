import type { Locator } from '@playwright/test'
import { expect, test } from './fixtures'

/** How far something reaches below the upper edge of the keyboard, in px. */
const covered = (target: Locator) =>
  target.evaluate((element) =>
    Math.round(element.getBoundingClientRect().bottom - document.querySelector('.keyboard')!.getBoundingClientRect().top),
  )

test('A page moves up to the field that the keyboard covers, and back', async ({ app }) => {
  await app.launch('/pages/goods/goods?id=1001', { phone: { softKeyboard: true } })
  await app.front.getByRole('toolbar', { name: '购买' }).getByRole('button', { name: '加入购物车' }).tap()
  const field = app.front.getByLabel('数量')
  await (await field.elementHandle())!.waitForElementState('stable')
  const { y } = (await field.boundingBox())!
  await field.tap()
  await expect.poll(() => covered(field)).toBe(0)
  // The back key lowers it, and leaves the sheet open.
  await app.page.goBack()
  await expect.poll(async () => (await field.boundingBox())!.y).toBe(y)
})

test('The application for a shop shrinks above the keyboard, with its button', async ({ app }) => {
  await app.launch('/pages/mch/apply/apply?iShow=1&mch_type=1', { user: '林小满', phone: { softKeyboard: true } })
  await app.front.getByLabel('店铺简介').tap()
  const bar = app.front.locator('footer', { hasText: '立即申请' })
  await expect.poll(() => covered(bar)).toBe(0)
  await expect(app.front.getByLabel('店铺简介')).toBeInViewport()
  await bar.getByRole('button').click({ delay: 100 })
  await app.answer('请输入联系人', '确定')

  // No keyboard shows above the map, so the back key closes that at once.
  await app.front.getByLabel('所在地区').tap()
  await app.page.getByLabel('搜索地点').tap()
  await app.page.goBack()
  await expect(app.page.getByRole('dialog', { name: '选择位置' })).toBeHidden()
})
