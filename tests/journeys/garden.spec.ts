/*
 * Plays the herb garden from seed to parcel, along with its sign-in, its tasks and its
 * invitations. The phone shows each step while the sandbox's garden supplies the numbers that
 * steer the test, such as the water in the pot. Days pass by moving the sandbox's clock, and short
 * waits by running the page's own. Where the page's clock is run by hand, it is installed before
 * the launch.
 */
import { GARDEN_PRIZE, stages } from '@sandbox/garden/data'
import { gardenOf } from '@sandbox/garden/garden'
import { ordersOf } from '@sandbox/orders/book'
import { isPaid } from '@sandbox/orders/order'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const GARDEN = '/pages/farm/index'
const LIN = 1001
const DAY = 86_400_000

/**
 * Takes the last match, because a dialog may repeat the name of a button on the page beneath it.
 */
const tap = ({ front }: PhoneApp, name: string) => front.getByRole('button', { name, exact: true }).last().click()

/** Goes on once the herb has been watered; the phone's clock need not wait for the can. */
async function water(app: PhoneApp, name = '浇水') {
  // Listening has to begin before the tap, or a quick response would be missed and the wait would
  // never end. The page's clock must have been installed, since runFor moves it by hand.
  const watered = app.page.waitForResponse(/user-water/)
  await tap(app, name)
  await app.page.clock.runFor(1000)
  await watered
  await app.settle()
  await app.page.clock.runFor(3000)
}

test('a seed becomes a shrub in seven days, and its berries a parcel', async ({ app }) => {
  const { front, page, sandbox } = app
  await page.clock.install()
  await app.launch(GARDEN, { user: '林小满' })
  // The position is taken while the button is still in view; the second click of the double tap
  // needs it once the card lies on top.
  const { x, y } = (await front.getByRole('button', { name: '我要种植' }).boundingBox())!
  await app.hurryMotion(0.1)
  await tap(app, '我要种植')
  await front.getByRole('dialog', { name: '恭喜获得' }).waitFor()
  // The second half of a double tap does not close the card.
  await page.mouse.click(x + 10, y + 10)
  await app.hurryMotion(20)
  await app.settle(300)
  await tap(app, '去种植')

  const garden = gardenOf(sandbox.world, LIN)
  const won: string[] = []
  // Does nothing if no prize card is open. isVisible does not wait, so this belongs after water,
  // which lets the page settle first.
  const takePrize = async () => {
    const card = front.getByRole('dialog', { name: '恭喜获得' })
    if (!(await card.isVisible())) return
    won.push(await card.locator('strong').innerText())
    await card.getByRole('button', { name: '关闭' }).click()
    await expect(card).toBeHidden()
  }
  for (let first = 0; first < 2; first++) {
    await water(app, '点击水壶浇水')
    await takePrize()
  }

  for (let day = 1; day <= 7; day++) {
    await tap(app, '签到')
    const table = front.getByRole('dialog')
    await table.getByRole('button', { name: '签到', exact: true }).click()
    await expect(front.getByText('签到成功!')).toBeVisible()
    await page.clock.runFor(3000)
    // The table keeps earlier days, so on day 3, for example, three entries read as signed.
    await expect(table.getByText('已签到', { exact: true })).toHaveCount(day)
    await table.getByRole('button', { name: '关闭' }).click()
    await expect(table).toBeHidden()
    // Waters as long as the pot holds 10 or more, then leaves the rest for the next day. At 14
    // waterings it stops even with water left, which keeps the ripe herb for the steps after the
    // loop.
    while (garden.pot >= 10 && garden.herb!.waterings < 14) {
      await water(app)
      await takePrize()
    }
    sandbox.levers.moveClock(DAY)
  }
  // The first three stages pay out through the card; the prize of the fourth is the goods ordered
  // below.
  expect(won).toEqual(stages.slice(0, 3).map(({ prize }) => prize.name))

  await expect(front.getByText('已达到成熟期，点击领取奖励')).toBeVisible()
  await tap(app, '浇水')
  await tap(app, '去兑换')
  await app.expectPage('/pages/goods/goods')
  await app.buyNow((sheet) => sheet.getByText('250g', { exact: true }).click())
  await expect(front.getByText('草药园奖励')).toBeVisible()
  await tap(app, '立即支付')
  await app.expectPage('/pages/order/order')
  const [order] = ordersOf(sandbox.world, LIN)
  // The order counts as paid with nothing due, which is why no payment is settled here.
  expect([order.lines[0].goods.id, order.due, isPaid(order)]).toEqual([stages[3].prize.goods?.id, 0, true])
  await app.visit(`/pages/orderDetail/orderDetail?order_id=${order.id}`)
  await expect(front.getByText(GARDEN_PRIZE)).toHaveCount(2)
})

test('a sign-in that is left open overnight offers the new day', async ({ app }) => {
  const { front, sandbox } = app
  await app.launch(GARDEN, { user: '周大勇' })
  await tap(app, '签到')
  const sign = front.getByRole('dialog').getByRole('button', { name: '签到', exact: true })
  await sign.click()
  await expect(front.getByText('今日已签到')).toBeVisible()
  sandbox.levers.moveClock(DAY)
  // Leaving and returning is what makes the page notice the new day; the dialog stays open
  // throughout.
  await (await app.controls()).evaluate((phone) => phone.leaveAndReturn())
  await expect(sign).toBeVisible()
})

test('a page that is looked at brings water, also when the user leaves it for a while', async ({ app }) => {
  const { front, page } = app
  await page.clock.install()
  await app.launch(GARDEN, { user: '周大勇' })
  await tap(app, '领水滴')
  await front.getByRole('listitem').filter({ hasText: '逛逛' }).getByRole('button').click()
  await app.expectPage('/pages/specialTopic/specialTopic')
  const clock = front.getByRole('button', { name: '草药园任务' })
  await expect(clock).toContainText(/\d秒/)
  await app.visit('/pages/coupon/coupon')
  await app.expectPage('/pages/coupon/coupon')
  // The task's clock must stand still while another page covers it. It is hidden then, so the role
  // query has to include hidden elements.
  await app.expectStill(page.getByRole('button', { name: '草药园任务', includeHidden: true }))
  await page.goBack()
  await expect(clock).toContainText(/\d秒/)
  await page.clock.runFor(15_000)
  await expect(clock).toContainText('完成啦')
  await page.goBack()
  await tap(app, '领取')
  await expect(front.getByText('10g滴水')).toBeVisible()
  await tap(app, '去浇水')
  await expect(front.getByText('恭喜获得')).toBeVisible()
})

test('an invitation leads a friend to the garden, and water to both', async ({ app }) => {
  const { front, sandbox } = app
  gardenOf(sandbox.world, 1002).herb!.waterings = 5
  // The clipboard carries the inviter's id, 1002, between the # signs, and the launch names no
  // page, so the invitation alone leads to the garden.
  await app.launch('', { user: '林小满', phone: { clipboard: '「霁禾草药园」帮我浇水#1002#' } })
  await app.expectPage(GARDEN)
  await tap(app, '我要种植')
  await tap(app, '去种植')
  await expect(front.getByText('浇水可以让草药成长哦~')).toBeVisible()
  // The inviter has to come back as himself to see his share of the water.
  await app.launch(GARDEN, { user: '周大勇' })
  await expect(front.getByText('水滴+30g')).toBeVisible()
  await expect(front.getByText('70g', { exact: true })).toBeVisible()
})
