/*
 * Follows the categories tab to the two places it leads to: through three levels to a goods page,
 * and from a layout with floors to the search. The second test sets the layout before the launch,
 * so the page opens with it.
 */
import { expect, test } from './fixtures'

const CATEGORIES = '/pages/cat/cat'

test('three levels of categories lead to a goods page', async ({ app }) => {
  const { front } = app
  await app.launch(CATEGORIES)
  const cards = front.getByRole('article')
  const choose = (name: string) => front.getByRole('tab', { name, exact: true }).click()

  await choose('医疗器械')
  await choose('康复护具')
  await choose('护膝护腰')
  await expect(cards.first()).toContainText(/护膝|护腰/)
  // No card may lack both words. An empty list would pass this too, which is why the first card is
  // checked before.
  await expect(cards.filter({ hasNotText: /护膝|护腰/ })).toHaveCount(0)
  await front.getByRole('button', { name: '销量' }).click()
  // The whole block is repeated until it passes, because the cards may still stand in the old
  // order after the tap. "120人付款" is read as 120, and at least two numbers are needed for an order
  // to mean anything.
  await expect(async () => {
    const texts = await cards.getByText('人付款').allTextContents()
    const sales = texts.map((text) => parseInt(text))
    expect(sales.length).toBeGreaterThan(1)
    expect(sales).toEqual(sales.toSorted((one, other) => other - one))
  }).toPass()

  const name = await cards.first().getByRole('heading').textContent()
  await cards.first().click()
  await app.expectPage('pages/goods/goods')
  await expect(app.front).toContainText(name!.trim().split(' ').at(-1)!)
})

test('a shop that shows its categories as floors leads from them to the search', async ({ app }) => {
  app.sandbox.levers.act('lay-out-categories', { style: '4' })
  await app.launch(CATEGORIES)
  await app.front.getByRole('tab', { name: '营养保健' }).click()
  await expect(app.front.getByRole('heading', { name: '补钙关节' })).toBeVisible()
  await expect(app.front.getByRole('button', { name: '益生菌' })).toBeVisible()
  await app.front.getByRole('button', { name: '搜索本店商品' }).click()
  await app.expectPage('pages/search/search')
  await expect(app.front.getByRole('searchbox')).toBeFocused()
})
