/*
 * Searches for films, users, articles and goods from one result page, then tends the list of
 * former searches. `search` works on the page where a search begins as well as on the results,
 * `tab` chooses the kind of hit and `card` picks a visible one. Trips to a user or an article end
 * with going back, because the next search is typed on the result page.
 */
import { expect, test } from './fixtures'

test('one search finds films, users, articles and goods, and sells', async ({ app }) => {
  const { front, page } = app
  const tab = (name: string) => front.getByRole('tab', { name }).click()
  // Articles of a tab that is not on show can still be in the document, so hidden ones are dropped
  // before the first is taken.
  const card = (text: string) => front.getByRole('article').filter({ hasText: text }).filter({ visible: true }).first()
  async function search(text: string) {
    const kept = front.getByRole('button', { name: '清空' })
    // `isVisible` answers at once instead of waiting, so an empty field without this button simply
    // skips the step.
    if (await kept.isVisible()) await kept.click()
    await front.getByPlaceholder('请输入搜索关键词').fill(text)
    // Without `exact`, any longer name that contains 搜索 would match as well.
    await front.getByRole('button', { name: '搜索', exact: true }).click()
  }

  await app.launch('/pages/healthScience/healthScience', { user: '林小满' })
  await front.getByRole('button', { name: '请输入搜索内容' }).click()
  await app.expectPage('/douYin/search/index')
  await search('慢慢呼吸')
  await app.expectPage('/douYin/searchResult/index')
  const film = card('睡不着的时候')
  await film.getByRole('button', { name: '收藏' }).click()
  await expect(film.getByRole('button', { name: '收藏' })).toHaveAttribute('aria-pressed', 'true')
  await film.getByRole('button', { name: '评论' }).click()
  // Closed again, because the next search needs the field underneath.
  await front.getByRole('dialog').filter({ hasText: '条评论' }).getByRole('button', { name: '关闭' }).click()

  await search('没有这样的作品')
  await expect(front.getByText('抱歉，没有找到您搜索的相关作品').filter({ visible: true })).toBeVisible()

  // The tab takes over the last search text, which finds no user either, before a name is looked
  // for on it.
  await tab('用户')
  await expect(front.getByText('暂未搜索到相关用户')).toBeVisible()
  await search('陈药师')
  await front.getByRole('strong').filter({ hasText: '陈药师' }).click()
  await app.expectPage('/pages/writingCenter/writingCenter')
  await page.goBack()
  await app.expectPage('/douYin/searchResult/index')

  await search('血压')
  await tab('科普')
  await card('血压').click()
  await app.expectPage('/pages/healthScience/healthArticle/healthArticle')
  await page.goBack()
  await app.expectPage('/douYin/searchResult/index')

  await tab('商品')
  await front.getByRole('button', { name: '加入购物车' }).filter({ visible: true }).first().click()
  await front.getByRole('dialog').getByRole('button', { name: '加入购物车' }).click()
  await app.expectToast('加入购物车成功')
})

test('what a user has looked for comes back, and goes when he wants it to', async ({ app }) => {
  const { front } = app
  await app.launch('/douYin/search/index', { user: '林小满' })
  await front.getByRole('button', { name: '查看更多' }).click()
  await expect(front.getByRole('button', { name: '早餐', exact: true })).toBeVisible()
  await front.getByRole('button', { name: '删除感冒' }).click()
  // `exact` keeps this from matching 删除感冒, the button that deletes the entry.
  await expect(front.getByRole('button', { name: '感冒', exact: true })).toBeHidden()
  // The list is folded again after a deletion and has to be opened once more to reach the button
  // that clears it all.
  await front.getByRole('button', { name: '查看更多' }).click()
  await front.getByRole('button', { name: '清除全部搜索记录' }).click()
  await app.answer('历史记录清除后无法恢复', '清除')
  await expect(front.getByRole('button', { name: '睡眠', exact: true })).toBeHidden()
})
