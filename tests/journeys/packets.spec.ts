import { ordersOf } from '@sandbox/orders/book'
import { expect, test } from './fixtures'

const ZHOU = 1002
const TEAM = '8104'

test('a team fills, and what its red packet holds is spent', async ({ app }) => {
  const { front, page, sandbox } = app
  const tap = (name: string) => front.getByRole('button', { name, exact: true }).first().click()
  await app.launch('/packet/index/index', { user: '周大勇' })
  await tap('继续组队拆红包')
  await expect(page.getByRole('article', { name: '分享内容' })).toContainText('快来和我组队')
  sandbox.levers.act('join-packet-team', { team_id: TEAM })
  sandbox.levers.act('join-packet-team-anew', { team_id: TEAM })
  await page.getByRole('button', { name: '发送', exact: true }).click()

  const packet = front.getByRole('dialog', { name: '组队红包' })
  await packet.getByRole('button', { name: '拆红包' }).click()
  await expect(packet).toContainText('满足59元使用')
  const amount = await packet.locator('b').innerText()
  await packet.getByRole('button', { name: '关闭' }).click()
  await expect(packet).toBeHidden()

  await tap('去使用')
  await app.expectPage('/pages/coupon/goods/goods')
  await front.getByRole('article').filter({ hasText: '燕窝' }).first().click()
  await app.expectPage('/pages/goods/goods')
  const buy = front.getByRole('toolbar', { name: '购买' }).getByRole('button', { name: '立即购买', exact: true })
  await buy.click()
  await tap('立即购买')
  await app.expectPage('/pages/confirmOrder/confirmOrder')
  await expect(front.getByText(`-￥${amount}.00`)).toBeVisible()
  await tap('立即支付')
  await app.settlePayment('paid')
  await app.expectPage('/pages/order/order')
  expect(ordersOf(sandbox.world, ZHOU)[0]).toMatchObject({ coupon: { cut: Number(amount) * 100 } })

  await app.visit('/packet/redpackets/redpackets')
  await expect(front.getByText('已使用')).toBeVisible()
})
