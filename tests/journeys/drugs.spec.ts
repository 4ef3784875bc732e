/*
 * Three journeys start from a complaint and end at medicines: through the drug guide, through its
 * search, and through the self-test in an iframe. The first goes on to a paid order, which is
 * checked in the sandbox's order book. The second makes one answer late to see that results keep
 * to the latest search, and then follows the search history. The third ends logins midway and
 * reads back what the server has kept. All of them meet at the same result page, RESULTS.
 */
import { api } from '@sandbox/api'
import { ordersOf } from '@sandbox/orders/book'
import { isPaid } from '@sandbox/orders/order'
import { expect, test } from './fixtures'

const GUIDE = '/pages/healthScience'
const RESULTS = `${GUIDE}/findDrugSearchResult/findDrugSearchResult`
const DETAIL = `${GUIDE}/findDrugDetail/findDrugDetail`

test('a symptom leads to a medicine, through its leaflet, and to a paid order', async ({ app }) => {
  const { front, page, sandbox } = app
  await app.launch(`${GUIDE}/healthScience`, { user: 1002 })
  await front.getByRole('button', { name: '找药' }).click()
  await app.expectPage(`${GUIDE}/findDrug/findDrug`)
  await front.getByRole('button', { name: '搜索药品' }).click()
  await front.getByRole('searchbox').fill('鼻塞')
  await page.keyboard.press('Enter')
  await app.expectPage(RESULTS)
  await front.getByRole('article').filter({ hasText: '感冒灵颗粒' }).first().click()

  await app.expectPage(DETAIL)
  await expect(front.locator('mark').first()).toHaveText('鼻塞')
  const chapter = (name: string) => front.getByRole('tab', { name })
  await chapter('禁忌').click()
  await expect(front.locator('header').getByText('感冒灵颗粒')).toBeVisible()
  const bar = (await front.getByRole('tablist').boundingBox())!
  // Measures the gap between the tab bar's lower edge and the heading. With a bar at 100 that is
  // 44 high and a heading at 160, it is 160 - 100 - 44 = 16, which passes. It is polled because
  // the scrolling may still be under way.
  await expect
    .poll(async () => (await front.getByRole('heading', { name: '禁忌' }).first().boundingBox())!.y - bar.y - bar.height)
    .toBeLessThan(40)
  await chapter('贮藏').click()
  await expect(chapter('贮藏')).toHaveAttribute('aria-selected', 'true')
  // The wheel acts on what lies under the pointer, so the pointer has to be over the leaflet
  // first. Scrolling up by 300 must then take the selection away from the last chosen chapter
  // without a tap.
  await page.mouse.move(180, 500)
  await page.mouse.wheel(0, -300)
  await expect(chapter('贮藏')).toHaveAttribute('aria-selected', 'false')

  await page.mouse.wheel(0, -2000)
  await front.getByRole('article').first().click()
  await app.expectPage('/pages/goods/goods')
  await app.buyNow()
  await expect(front.getByText('合计:').last()).toContainText('12.70')
  await front.getByRole('button', { name: '立即支付' }).click()
  await app.settlePayment('paid')
  await app.expectToast('订单支付成功')
  // Lower ids are filtered out, so the comparison with a single true demands two things at once:
  // exactly one order with an id from 100000 on, and that one paid.
  expect(ordersOf(sandbox.world, 1002).filter(({ id }) => id >= 100_000).map(isPaid)).toEqual([true])
})

test('what a visitor searches for stays on his phone, and an earlier answer never covers a later one', async ({ app }) => {
  const { front, page, sandbox } = app
  await app.launch(`${GUIDE}/findDrugSearch/findDrugSearch`)
  await front.getByRole('button', { name: '痛风' }).click()
  await app.expectPage(RESULTS)
  const box = front.getByRole('search')
  const search = async (text: string) => {
    await box.getByRole('button', { name: '清空' }).click()
    await box.getByRole('searchbox').fill(text)
    await page.keyboard.press('Enter')
  }
  await expect(front.getByText('痛风-相关药品')).toBeVisible()
  // Only the next answer is held back, by 1000 ms. The search for 咳嗽 therefore gets its answer
  // after the one for C&D=%, which is sent later but not delayed.
  sandbox.levers.delay(api.health.drug_search, 1000, { once: true })
  await search('咳嗽')
  // The characters &, = and % have a meaning in an address, so this text survives the way to the
  // next page only if it is encoded.
  await search('C&D=%')
  await expect(front.getByText('换个关键词搜索吧~')).toBeVisible()
  // Waits past the 1000 ms of the delayed answer; a check before that could not tell whether it
  // replaces the newer result.
  await page.waitForTimeout(1100)
  await expect(front.getByText('换个关键词搜索吧~')).toBeVisible()

  await page.goBack()
  await expect(front.getByRole('button', { name: 'C&D=%' })).toBeVisible()
  // The latest search stands first: 痛风, 咳嗽 and C&D=% were searched in this order and are listed in
  // reverse.
  await expect(front.locator('.words').first().getByRole('button')).toHaveText(['', 'C&D=%', '咳嗽', '痛风'])
  await front.getByRole('button', { name: 'C&D=%' }).click()
  await app.expectPage(RESULTS)
  await expect(box.getByRole('button', { name: 'C&D=%' })).toBeVisible()
  await page.goBack()
  await front.getByRole('button', { name: '删除' }).click()
  await app.answer('确定将搜索记录删除吗？', '确定')
  await app.expectToast('删除成功')
  await expect(front.getByText('历史搜索')).toBeHidden()
})

test('a self-test outlives the login of its user alone, is kept for the pharmacist, saved to the album and followed into the guide', async ({ app }) => {
  const { front, page, sandbox } = app
  await app.launch('/pages/index/index', { user: 1002, phone: { answers: { permission: 'allow', weixin: 'wx-lin' } } })
  await front.getByText('健康自测').first().click()
  await app.expectPage('/pages/healthSelfTest/healthSelfTest')
  // From here on test is the self-test's iframe and hides the imported function, and tap reaches
  // only buttons inside that iframe.
  const test = front.frameLocator('iframe')
  const tap = (name: string) => test.getByRole('button', { name, exact: true }).click()
  // The login of the former user ends between the choice and the next step, so the choice has been
  // made but not yet sent. The caller must pass whoever is logged in at that moment, or the login
  // page would not appear.
  const chooseAndLogIn = async (former: number) => {
    await tap('呼吸系统')
    await tap('咳嗽')
    sandbox.levers.endLogin(former)
    await tap('下一步')
    await tap('去登录')
    await app.expectPage('/pages/login/login')
    await front.getByRole('checkbox', { name: '同意协议' }).click()
    await front.getByRole('button', { name: '微信登录' }).click()
    await app.expectPage('/pages/healthSelfTest/healthSelfTest')
  }
  // User 1002 is logged out here, and the WeChat answer wx-lin brings in 1001 instead. The second
  // call ends the login of 1001, and the same user returns.
  await chooseAndLogIn(1002)
  // Somebody else has logged in, who begins anew.
  await chooseAndLogIn(1001)
  // This time the user is the same as before, so the choice of 咳嗽 is still there and need not be
  // made again.
  await tap('再试一次')
  await expect(test.getByRole('heading', { name: '咳嗽，先这样做' })).toBeVisible()

  // Asks the server from inside the page, because the token lives in the page's localStorage. It
  // is stored as JSON and has to be parsed before it can serve as a header.
  const kept = await page.evaluate(async (address) => {
    const token = JSON.parse(localStorage.getItem('app:ACCESS_TOKEN')!) as string
    return (await fetch(address, { headers: { token } })).json() as Promise<unknown>
  }, api.healthSelf.detail)
  expect(kept).toMatchObject({ code: 0, data: { main_zz: '咳嗽', primary_zz: '咳嗽', zz: ['普通感冒', '咽喉炎'] } })

  await tap('保存结果')
  await app.expectToast('保存成功，请到手机相册查看')
  await tap('查相关药品')
  await app.expectPage(RESULTS)
  await expect(front.getByText('咳嗽-相关药品')).toBeVisible()
  await page.goBack()
  await tap('返回')
  await app.expectPage('/pages/index/index')
})
