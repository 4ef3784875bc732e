/*
 * Follows two things on the home tab to where they lead: a coupon until it is spent, and the
 * scanner until it has opened a goods page. The coupon is checked on the screen and in the
 * sandbox's world, before and after the payment. The scanner test begins by saving a poster,
 * because the picture it picks from the album at the end is that one.
 */
import { openCoupons } from '@sandbox/coupons/spending'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const HOME = '/pages/index/index'
const LIN = 1001

const tap = ({ front }: PhoneApp, name: string) => front.getByRole('button', { name, exact: true }).click()

test('a coupon is taken from a block of the home tab and spent', async ({ app }) => {
  const { front, sandbox } = app
  // Asks the world anew at each call, since the answer turns from true to false once the order is
  // paid.
  const isMine = () => openCoupons(sandbox.world, LIN).some(({ name }) => name === '满499减60')
  await app.launch(HOME, { user: '林小满' })
  const coupon = front.getByRole('article').filter({ hasText: '满499减60' })
  await coupon.getByRole('button', { name: '领取' }).click()
  await app.expectToast('领取成功')
  expect(isMine()).toBe(true)

  // A double tap does not spend it.
  await app.settle(300)
  await coupon.getByRole('button', { name: '去使用' }).click()
  await app.expectPage('/pages/coupon/goods/goods')
  const watch = front.getByRole('article').filter({ hasText: '智能手表' }).first()
  await watch.getByText('智能手表').click()
  await app.expectPage('/pages/goods/goods')
  await app.buyNow()
  await expect(front.getByText('60.00').first()).toBeVisible()
  await tap(app, '立即支付')
  await app.settlePayment('paid')
  await tap(app, '关闭')
  await app.expectPage('/pages/order/order')
  expect(isMine()).toBe(false)
})

test('the scanner reads a box, leads to a work, and from a saved poster in the album to its goods', async ({ app }) => {
  const { page } = app
  const permissions = { location: 'granted', camera: 'granted', photos: 'granted' } as const
  await app.launch('/pages/goods/goods?id=3019', { user: '林小满', phone: { permissions } })
  await tap(app, '分享')
  await tap(app, '生成海报')
  await tap(app, '保存到相册')
  await app.expectToast('保存成功！')
  // The reload clears what the page held in memory, so the poster found in the album later must
  // have been kept elsewhere.
  await page.reload()
  await app.expectPage('/pages/goods/goods')

  await app.visit(HOME)
  await tap(app, '扫一扫')
  const scanner = page.getByRole('dialog', { name: '扫一扫' })
  await scanner.getByRole('button', { name: '药盒条形码' }).click()
  await app.answer('6901234567892', '关闭')

  await page.waitForTimeout(1000)
  await tap(app, '扫一扫')
  await scanner.getByRole('button', { name: '作品分享码' }).click()
  await expect(app.front.getByRole('dialog')).toContainText('@李医生的作品')
  await tap(app, '打开看看')
  await app.expectPage('/douYin/searchDou/index')
  await page.goBack()
  await app.expectPage(HOME)

  await page.waitForTimeout(1000)
  await tap(app, '扫一扫')
  const album = scanner.getByRole('button', { name: '相册' })
  const leaveAlbum = page.getByRole('dialog', { name: '相册' }).getByRole('button', { name: '取消' })
  // A double tap opens one album, and another closes that alone.
  for (const button of [album, leaveAlbum]) {
    // A trial click waits until the button can be tapped but does not tap it. The motion is
    // changed only then, so that the double tap falls on a button that is ready.
    await button.click({ trial: true })
    await app.hurryMotion(0.1)
    await button.dblclick()
    await app.hurryMotion(20)
  }
  // This works only if the scanner is still open beneath the album that was just cancelled.
  await album.click()
  await page.getByRole('button', { name: '保存的图片1' }).click()
  await page.getByRole('button', { name: '完成' }).click()
  await app.expectPage('/pages/goods/goods')
  // The test started on goods 3019 without a share_type, so this address can only come from the
  // code on the poster.
  expect(page.url()).toMatch(/id=3019&.*share_type=1/)
})
