/*
 * Follows addresses from the list through form, map and header, and on to the confirmation of a
 * prize. Each test launches the list as the same user, and the sandbox answers the app's requests.
 * Two of them disturb an answer on purpose, one by losing it and one by delaying it, and then
 * expect the list to end up right. Such a disturbance has to be set up before the tap that sends
 * the request.
 */
import { api } from '@sandbox/api'
import { expect, test } from './fixtures'

test('an address found on the map becomes the default and the place of the headers; another goes, though the first answer got lost', async ({ app }) => {
  const { front, page } = app
  const tap = (name: string) => front.getByRole('button', { name, exact: true }).click()
  // With no permission settled beforehand, both the app's explanation and the phone's own question
  // come up.
  await app.launch('/pages/addressList/addressList', { user: '林小满', phone: { permissions: {} } })
  await tap('新建收货地址')
  await app.expectPage('/pages/addAddress/addAddress')

  await front.getByLabel('所在地区').click()
  await expect(front.getByText('定位权限使用说明：')).toBeVisible()
  await app.answer('获取此设备的位置信息', '仅在使用该应用时允许')
  await page.getByRole('radio', { name: /^澄桥花苑/ }).click()
  await page.getByRole('button', { name: '确定' }).click()
  // Shanghai is province and city at once, hence its name twice.
  await expect(front.getByLabel('所在地区')).toHaveValue('上海市上海市浦东新区')
  await front.getByLabel('详细地址').fill('花木街道澄桥花苑8幢')
  await front.getByLabel('姓名').fill('林建国')
  await front.getByRole('switch', { name: '设为默认地址' }).click()
  await tap('保存')
  await app.expectToast('新建地址成功')

  await app.expectPage('/pages/addressList/addressList')
  const first = front.getByRole('article').first()
  await expect(first).toContainText('林建国')
  await expect(first.getByRole('button', { name: '设为默认地址' })).toHaveAttribute('aria-pressed', 'true')
  // Counted over the whole list: the address that was the default before must have lost its mark.
  await expect(front.getByRole('button', { pressed: true })).toHaveCount(1)

  app.allowTrouble(/ERR_/)
  // The request is fetched first and aborted after, so the sandbox deletes the address while the
  // app sees a failure. With `times: 1` the second attempt gets its answer, and deleting what is
  // already gone must count as done.
  await page.route(`**${api.user.address_delete}?*`, (route) => route.fetch().then(() => route.abort()), { times: 1 })
  const other = front.getByRole('article').filter({ hasText: '王桂兰' })
  await other.getByRole('button', { name: '编辑' }).click()
  await tap('删除地址')
  await app.answer('确认删除当前地址', '确定')
  await app.answer('请求失败', '确定')
  await tap('删除地址')
  await app.answer('确认删除当前地址', '确定')
  await app.expectPage('/pages/addressList/addressList')
  await expect(other).toBeHidden()

  await page.goBack()
  await app.expectPage('/pages/index/index')
  await front.getByRole('button', { name: '桂雨里公寓' }).click()
  await app.expectPage('/pages/checkAddress/checkAddress')
  await front.getByText('花木街道澄桥花苑8幢').click()
  await app.expectPage('/pages/index/index')
  await expect(front.getByRole('button', { name: '上海市上海市浦东新区' })).toBeVisible()
})

test('whoever goes back before his address is saved finds it in the list all the same', async ({ app }) => {
  const { front, sandbox } = app
  const card = front.getByRole('article').first()
  await app.launch('/pages/addressList/addressList', { user: '林小满' })
  await card.getByRole('button', { name: '编辑' }).click()
  await front.getByLabel('详细地址').fill('花木街道澄桥花苑8幢')
  // Only this one save is slow, so the way back is tapped while it is under way. `card` is looked
  // up anew at each try, which lets the expectation wait for the late change.
  sandbox.levers.delay(api.user.address_save, 1500, { once: true })
  await front.getByRole('button', { name: '保存' }).click()
  await front.getByRole('button', { name: '返回' }).first().click()
  await expect(card).toContainText('花木街道澄桥花苑8幢')
})

test('a winner confirms where his prize goes', async ({ app }) => {
  const { front, sandbox } = app
  await app.launch('/pages/addressList/addressList?isPrize=701', { user: '林小满' })
  await front.getByText('王桂兰').click()
  const card = front.getByRole('dialog')
  await expect(card).toContainText('王桂兰-13800001013')
  await card.getByRole('button', { name: '取消' }).click()
  await expect(card).toBeHidden()
  // Checked once the dialog has gone: cancelling must not have sent the exchange.
  expect(sandbox.requests.filter(({ path }) => path.endsWith('exchange-prize'))).toEqual([])

  await front.getByText('王桂兰').click()
  await card.getByRole('button', { name: '确定' }).click()
  await app.expectToast('奖品兑换信息已提交成功')
  await app.expectPage('/pages/index/index')
})
