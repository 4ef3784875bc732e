import { expect, test } from './fixtures'

test.use({ viewport: { width: 1280, height: 920 }, isMobile: false, hasTouch: false })

test('the desk logs a user in on the phone and sends it a notification that opens a page', async ({ app }) => {
  const { page } = app
  await app.launch('/pages/index/index', { platform: 'ios' })
  const phone = page.frameLocator('iframe')
  await phone.locator('[data-route="pages/index/index"]').waitFor()
  expect(await page.locator('iframe').boundingBox()).toMatchObject({ width: 375, height: 812 })

  await page.getByRole('listitem').filter({ hasText: '林小满' }).getByRole('button', { name: '登录' }).click()
  await expect(page.getByRole('button', { name: '退出' })).toBeVisible()
  await phone.locator('[data-route="pages/index/index"]').waitFor()

  await page.getByText('推送通知').click()
  await page.getByLabel('附带数据').fill('{ "pageurl": "/pages/article-detail/article-detail?id=about_user" }')
  await page.getByRole('button', { name: '点击通知' }).click()
  const article = phone.locator('[data-route="pages/article-detail/article-detail"] .page-frame__scroller')
  await expect(article).toBeVisible()
  expect(await article.evaluate((scroller) => scroller.clientWidth)).toBe(375)
})
