import { expect, test } from './fixtures'

test('a pharmacist is added in WeChat, and is not proposed again on the way back', async ({ app }) => {
  const { front, page, sandbox } = app
  await app.launch('/pages/user/user', { user: '林小满' })
  await expect(front.getByRole('heading', { name: '林小满' })).toBeVisible()
  await app.visit('/pages/pharmacistDetail/pharmacistDetail?id=2')
  await expect(front.getByRole('heading', { name: '沈一舟' })).toBeVisible()
  await expect(front.getByRole('listitem').filter({ hasText: '高血压' })).toBeVisible()

  await page.evaluate(() => void (window.phone!.weChatInstalled = false))
  await front.getByRole('button', { name: '复制微信号' }).click()
  await app.expectToast('您的手机暂未安装微信')
  expect(await page.evaluate(() => window.phone!.clipboard)).toBe('jihe-shenyizhou')

  sandbox.levers.act('propose-pharmacist', { user_id: '1001' })
  await front.getByRole('button', { name: '返回' }).click()
  await app.expectPage('/pages/user/user')
  await app.settle()
  expect(sandbox.requests.filter(({ path }) => path.endsWith('pharmacist/is-tan'))).toHaveLength(1)
})
