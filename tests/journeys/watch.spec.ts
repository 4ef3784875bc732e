/*
 * Takes the whole app through finding, binding, losing, giving up and linking again a watch,
 * against the sandbox server and a simulated phone. Each test launches the app with a user and the
 * state of his phone, then taps through the pages by their visible labels. What the screen shows
 * is checked at each stage, and where a binding matters the sandbox world is read as well.
 * bindWatch is the shared step in the middle: it needs the search page in front and a phone that
 * lets Bluetooth through.
 */
import { api } from '@sandbox/api'
import { watchOf } from '@sandbox/watches/bindings'
import { devicesAround } from '@/platform/simulator/bluetooth/nearbyDevices'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const ME = '/pages/user/user'
const SEARCH = '/pages/bluetooth/index'
const DEVICE = '/pages/bluetooth/myDevice'
const DASHBOARD = '/pages/bluetooth/healthDashboard'
const LIN = 1001
const GUO = 2018
/**
 * The addresses come from the simulator's own list, so its order matters here: QV-RD61 is expected
 * to be FIRST and QV-SQ20 to be SECOND.
 */
const [FIRST, SECOND, THIRD] = devicesAround()

/**
 * Playwright refuses to click a locator with several matches, so the first one is taken when a
 * label occurs more than once.
 */
const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name }).first().click()

/** What happens to the things around the phone. */
const around = ({ page }: PhoneApp, mac: string, changes: object) =>
  page.evaluate(
    ([mac, changes]) => {
      // This runs in the browser, where the variables of the test do not exist, hence mac and
      // changes are handed over as an argument. An address that is not in the list changes
      // nothing.
      const phone = window.phone!
      phone.nearby = phone.nearby.map((device) => (device.mac === mac ? { ...device, ...changes } : device))
    },
    [mac, changes] as const,
  )

/**
 * Returns only after the toast of success, so callers can read the binding or leave the page at
 * once.
 */
async function bindWatch(app: PhoneApp, name = 'QV-RD61') {
  await tap(app, '蓝牙查找手表')
  await app.front.getByRole('radio', { name }).first().click()
  await tap(app, '关联手表并同步数据')
  await app.expectToast('手表绑定成功')
}

/**
 * Finds the unit and steps up to its parent, whose text holds the figure as well, as in "84 次/分钟".
 */
const heartRate = ({ front }: PhoneApp) => front.getByText('次/分钟').locator('..')

for (const platform of ['android', 'ios'] as const) {
  test(`a newcomer on ${platform} is led from the home tab to his first readings`, async ({ app }) => {
    const { front, sandbox } = app
    // The shop's own pop-up waits until he has gone on.
    sandbox.levers.act('home-popup', { on: '1' })
    await app.launch('/pages/index/index', { user: '老郭', platform, phone: { answers: { permission: 'allow' } } })
    await tap(app, '立即连接手表')
    await app.expectPage(ME)
    await tap(app, '下一步 1/3')
    await tap(app, '下一步 2/3')
    await app.expectPage(SEARCH)
    await tap(app, '知道了')
    await bindWatch(app)
    // The toast is only the page's word; the world shows that the server has bound this very watch
    // to this user.
    expect(watchOf(sandbox.world, GUO)).toMatchObject({ mac: FIRST.mac })
    await expect(heartRate(app)).toHaveText(/^\d{2,3} 次\/分钟/)
    await expect(front.getByText('状态平稳')).toBeVisible()
  })
}

test('a refused permission and a switched-off phone are told, and mended in the settings', async ({ app }) => {
  const { page, front } = app
  // Two obstacles are set up at once. The permission is met first, and the switched-off Bluetooth
  // shows only on the next attempt, once the permission has been granted.
  await app.launch(SEARCH, { user: '林小满', phone: { bluetoothOn: false, answers: { bluetooth: 'off', permission: 'refuse' } } })
  await tap(app, '蓝牙查找手表')
  await app.answer('需要蓝牙权限', '去设置')
  await page.getByRole('button', { name: /附近的设备/ }).click()
  await page.getByRole('radio', { name: '使用应用时允许' }).click()
  await page.getByRole('button', { name: '返回' }).last().click()
  await tap(app, '蓝牙查找手表')
  await app.answer('蓝牙未开启', '去开启')
  await page.getByRole('switch', { name: '蓝牙' }).click()
  await page.getByRole('button', { name: '返回' }).last().click()
  await tap(app, '重新查找')
  await expect(front.getByText('QV-RD61')).toBeVisible()
})

test('the watch goes and comes back by itself; the dashboard syncs and measures on demand', async ({ app }) => {
  const { front, sandbox } = app
  await app.launch(SEARCH, { user: '林小满', phone: { permissions: { bluetooth: 'granted' } } })
  await bindWatch(app)
  await app.visit(ME)
  await expect(front.getByText('在线')).toBeVisible()
  // Only the reach changes, and nothing is tapped until the watch is online again, so the page has
  // to notice both changes by itself.
  await around(app, FIRST.mac, { isInReach: false })
  await expect(front.getByText('已断连')).toBeVisible()
  await around(app, FIRST.mac, { isInReach: true })
  await expect(front.getByText('在线')).toBeVisible()

  await tap(app, /我的健康数据/)
  await app.expectPage(DASHBOARD)
  await expect(front.getByRole('button', { name: '同步中…' })).toBeVisible()
  await tap(app, '实时测量')
  // Counted after measuring has begun: with 40 requests so far, only those from index 40 on are
  // searched, so an upload already recorded from the sync cannot pass for a measurement.
  const before = sandbox.requests.length
  const measured = () => sandbox.requests.slice(before).some(({ path }) => path === api.watch.health_batch_sync)
  await expect.poll(measured).toBe(true)
  await tap(app, '停止实时测量')
})

test('another account on the same phone meets nothing of the first one, who finds his watch again', async ({ app }) => {
  const { front, page } = app
  // The const assertion keeps 'granted' a literal type; in a separate object it would widen to
  // string and no longer fit a narrower permission type.
  const phone = { permissions: { bluetooth: 'granted' as const }, answers: { apple: 'apple-zhou', weixin: 'wx-lin' } }
  // Starts and logs out on the user page, and ticks the agreement before each login.
  const changeUser = async (provider: string) => {
    await tap(app, '设置')
    await tap(app, '退出登录')
    await app.expectPage(ME)
    await tap(app, '点击登录')
    await front.getByRole('checkbox', { name: '同意协议' }).click()
    await tap(app, provider)
  }
  await app.launch(SEARCH, { user: '林小满', platform: 'ios', phone })
  await bindWatch(app)
  await app.visit(ME)
  await changeUser('Apple 登录')
  await expect(front.getByRole('heading', { name: '周大勇' })).toBeVisible()
  await tap(app, /我的健康数据/)
  await expect(front.getByText('QV-SQ20')).toBeVisible()
  // An exact figure tells this user's reading from the first one's, which a mere range of digits
  // could not.
  await expect(heartRate(app)).toHaveText(/^84 /)
  // Storage outlives a change of account, so the note of the connected device must be gone by now.
  const kept = await page.evaluate(() => localStorage.getItem('app:bt_connected_device'))
  expect(kept).toBeNull()
  await tap(app, '返回')
  await changeUser('微信登录')
  // No binding is made again here: logging in alone has to bring the watch back online.
  await expect(front.getByText('在线')).toBeVisible()
})

test('a watch is given up, and another one takes its place', async ({ app }) => {
  const { front, sandbox } = app
  await app.launch(SEARCH, { user: '林小满', phone: { permissions: { bluetooth: 'granted' } } })
  await bindWatch(app)
  await tap(app, '设备管理')
  await app.expectPage(DEVICE)
  await expect(front.getByText(FIRST.mac)).toBeVisible()
  await expect(front.getByText('已连接')).toBeVisible()
  await tap(app, '解除手表关联')
  await app.expectPage(SEARCH)
  expect(watchOf(sandbox.world, LIN)).toBeUndefined()

  await tap(app, '蓝牙查找手表')
  await front.getByText('重新查找').dblclick()
  await expect(front.getByText('正在查找蓝牙设备')).toBeVisible()
  const choose = async (name: string) => {
    await front.getByRole('radio', { name }).first().click()
    await tap(app, '关联手表并同步数据')
  }
  // Holds back only the first check, by two seconds. QV-SQ20 is chosen and bound meanwhile, so the
  // answer for QV-RD61 comes when it is out of date.
  sandbox.levers.delay(api.watch.bind_check, 2000, { once: true })
  await choose('QV-RD61')
  await app.expectToast('正在校验手表…')
  await choose('QV-SQ20')
  await app.expectToast('手表绑定成功')
  // Without this wait the checks below could pass before the late answer had its chance to put
  // QV-RD61 in place of the newer choice.
  await app.settle(2000)
  await expect(front.getByText('QV-SQ20').first()).toBeVisible()
  expect(watchOf(sandbox.world, LIN)).toMatchObject({ mac: SECOND.mac })
})

test('a new phone links the watch that its owner has bound on the old one', async ({ app }) => {
  await app.launch(ME, { user: '周大勇', platform: 'ios', phone: { permissions: { bluetooth: 'granted' } } })
  await tap(app, '我的设备')
  await app.expectPage(DEVICE)
  await tap(app, '立即同步')
  await app.expectPage(SEARCH)
  await tap(app, '蓝牙查找手表')
  // Picked by its address, which singles out one device where a model name may match several.
  await app.front.getByRole('radio', { name: THIRD.mac }).click()
  await tap(app, '关联手表并同步数据')
  await app.expectToast('手表绑定成功')
  await expect(heartRate(app)).toHaveText(/^\d{2,3} 次\/分钟/)
})
