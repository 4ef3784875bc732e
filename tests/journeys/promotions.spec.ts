/*
 * Checks what a visitor sees of running, sold-out and coming flash sales, and that opening one
 * demands a login while a group purchase does not.
 */
import { expect, test } from './fixtures'

const PROMOTIONS = '/pages/specialTopic/specialTopic?page_id=21'

test('a flash sale counts down to its end, and opens for users only', async ({ app }) => {
  const { front, page } = app
  app.waitForHour(10)
  await app.launch(PROMOTIONS)
  const sales = front.getByRole('article')
  const [running, soldOut, next] = [sales.nth(0), sales.nth(2), sales.nth(3)]
  // Just after ten, a sale that ends at twelve has 01:59 and some seconds left; the seconds keep
  // running, so any two digits pass.
  await expect(running.getByRole('timer')).toHaveText(/^01 : 59 : \d\d$/)
  await expect(soldOut).toContainText('抢光了，查看详情')
  await expect(next).toContainText('即将开抢')

  await running.click()
  await app.expectPage('/pages/login/login')
  await page.goBack()
  await front.locator('section').filter({ hasText: '拼团' }).getByRole('article').first().click()
  await app.expectPage('/promotion/pt/goods/goods')
})
