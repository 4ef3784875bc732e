/*
 * Both journeys work on the desk, the page around the phone's iframe, with a mouse in a window of
 * 1280 by 920. In the first, the desk logs a user in and sends a notification whose data names a
 * page, and the phone has to open it. In the second, a drag inside the phone is followed by
 * answering after-sale requests beside it. What belongs to the desk is found through page, what
 * belongs to the phone through the iframe's locator.
 */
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
  // clientWidth leaves out a scrollbar that takes up room, so it equals the phone's 375 pixels
  // only if none narrows the page.
  expect(await article.evaluate((scroller) => scroller.clientWidth)).toBe(375)
})

test('a mouse drags on the phone what scrolls sideways, and answers one request on the desk with a double click', async ({ app }) => {
  const { page } = app
  const { mouse } = page
  await app.launch('/pages/index/index')
  const phone = page.frameLocator('iframe')
  const entry = phone.getByText('慢病处方')
  await entry.hover()
  await mouse.down()
  const { x, y } = (await entry.boundingBox())!
  // The hover left the pointer at the entry's centre while x and y are its top left corner, so the
  // drag covers 250 pixels plus half the entry's width.
  await mouse.move(x - 250, y, { steps: 5 })
  await mouse.up()
  await expect(phone.getByText('全部分类')).toBeInViewport()
  // Had the release counted as a tap on the entry, another page would lie over this one.
  await expect(phone.locator('[data-route="pages/index/index"]')).not.toHaveClass(/covered/)

  await page.getByText('售后', { exact: true }).click()
  const requests = page.getByRole('group').filter({ hasText: '售后' }).getByRole('listitem')
  await requests.last().waitFor()
  const waiting = await requests.count()
  await requests.first().getByRole('button', { name: '同意' }).click()
  await expect(requests).toHaveCount(waiting - 1)
  // The pointer has not moved since the click on the first request, so this second press lands on
  // whatever has taken that place.
  await mouse.down({ clickCount: 2 })
  await mouse.up({ clickCount: 2 })
  // The count is already right at this moment; settling first gives an unwanted second answer time
  // to change it.
  await app.settle()
  await expect(requests).toHaveCount(waiting - 1)
})
