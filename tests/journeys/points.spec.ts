import { api } from '@sandbox/api'
import { purseOf } from '@sandbox/funds/accounts'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const DAY = 86_400_000
const ZHOU = 1002

const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name }).first().click()

test('seven days of signing in earn their bonus, also when an answer gets lost', async ({ app }) => {
  const { front, page, sandbox } = app
  const points = () => purseOf(sandbox.world, ZHOU).points
  const before = points()
  await app.launch('/pages/integral/index/index', { user: '周大勇' })
  for (let day = 1; day <= 7; day++) {
    await tap(app, '签到赚积分')
    await app.expectPage('/pages/integral-mall/register/index')
    if (day === 3) {
      app.allowTrouble(/ERR_FAILED/)
      await page.route(`**${api.integralmall.register}?*`, async (route) => {
        await route.fetch()
        await route.abort()
      }, { times: 1 })
      await front.getByRole('button', { name: '签到', exact: true }).click()
      await app.answer('请求失败', '确定')
    } else {
      await front.getByRole('button', { name: '签到', exact: true }).click()
      await expect(front.getByRole('dialog')).toContainText(`连续签到${day}天`)
      await expect(front.getByRole('dialog')).toContainText(day === 7 ? '今日获得10+50积分' : '今日获得10积分')
      await tap(app, '知道咯')
    }
    await expect(front.getByText(`已连续签到${day}天`)).toBeVisible()
    await page.goBack()
    await expect(front.getByRole('button', { name: '今日已签到' })).toBeVisible()
    sandbox.levers.moveClock(DAY)
    await app.drag(front.getByText('优惠券兑换'), 0, 300)
    await app.expectToast('刷新成功')
  }
  expect(points() - before).toBe(120)

  await front.locator('.balance').click()
  await app.expectPage('/pages/integral-mall/detail/detail')
  await expect(front.getByText('连续签到奖励')).toBeVisible()
  await front.getByRole('tab', { name: '支出' }).click()
  await expect(front.getByText('暂无商品')).toBeVisible()
})
