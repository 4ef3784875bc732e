import { expect, test } from './fixtures'

const HOUR = 3_600_000

test('the button whose price the sheet shows buys, the other one changes the price', async ({ app }) => {
  const { front, page } = app
  await app.launch('/promotion/pt/index/index', { user: 1001 })
  await front.getByRole('article').filter({ hasText: '维生素C' }).click()
  await app.expectPage('/promotion/pt/goods/goods')

  const bar = front.getByRole('toolbar', { name: '购买' })
  const choose = (name: string) => front.getByRole('button', { name, exact: true }).click()
  await bar.getByRole('button', { name: '拼团' }).click()
  await bar.getByRole('button', { name: '拼团' }).click()
  await app.expectToast('请选择属性')
  for (const value of ['5人团', '100片', '草莓']) await choose(value)
  await expect(front.getByText('已选：100片;草莓').last()).toBeVisible()
  await expect(bar).toContainText('¥35.40')
  await bar.getByRole('button', { name: '单独购买' }).click()
  await expect(front.getByRole('heading', { name: '拼团人数' })).toBeHidden()
  await bar.getByRole('button', { name: '单独购买' }).click()
  await app.expectPage('/promotion/pt/orderSubmie/orderSubmie')
  expect(decodeURIComponent(page.url())).toContain('"type":"ONLY_BUY"')
})

test('a group is watched until friends have filled it, and another one until its time is over', async ({ app }) => {
  const { front, sandbox } = app
  const [own, strangers] = [4201, 4211]
  await app.launch(`/promotion/pt/group/group?oid=${own}`, { user: 1001 })
  await front.getByRole('button', { name: '邀请好友参团' }).click()
  await app.page.getByRole('button', { name: '发送', exact: true }).click()
  sandbox.levers.act('join-group', { order_id: String(own) })
  await app.visit(`/promotion/pt/group/group?oid=${strangers}`)
  await expect(front.getByRole('button', { name: '我要参团' })).toBeVisible()

  await app.page.goBack()
  await expect(front.getByText('拼团成功', { exact: true })).toBeVisible()
  sandbox.levers.moveClock(2 * HOUR)
  await app.visit(`/promotion/pt/group/group?oid=${strangers}`)
  await expect(front.getByText('拼团失败', { exact: true })).toBeVisible()
})
