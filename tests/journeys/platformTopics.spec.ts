/*
 * The journey switches a favourite on in the list and off on the topic's own page, and checks each
 * time that the other place agrees. It then starts anew without a user, where the same button asks
 * for a login.
 */
import { expect, test } from './fixtures'

const LIST = '/pages/topic-list/topic-list'
const TOPIC = '/pages/topic/topic'

test('a favourite is one in the list and on its own page, and a visitor gets it by logging in beside the text', async ({ app }) => {
  const { front, page } = app
  // The button keeps its name in both states, so only aria-pressed tells them apart. This locator
  // suits the topic's page, while in the list the search goes through the topic's card.
  const favourite = front.getByRole('button', { name: '收藏' })
  await app.launch(LIST, { user: '林小满' })
  const topic = front.getByRole('article').filter({ hasText: '秋天第一口梨' })
  await topic.getByRole('button', { name: '收藏' }).click()
  await app.expectToast('收藏成功')
  await topic.click()
  await app.expectPage(TOPIC)
  await expect(favourite).toHaveAttribute('aria-pressed', 'true')
  await favourite.click()
  await app.expectToast('已取消收藏')
  await page.goBack()
  await app.expectPage(LIST)
  await expect(topic.getByRole('button', { name: '收藏' })).toHaveAttribute('aria-pressed', 'false')

  await front.getByRole('tab', { name: '照顾爸妈' }).click()
  await expect(front.getByRole('article').first()).toContainText('爸妈的血压计')
  await expect(topic).toHaveCount(0)

  await app.launch(`${TOPIC}?id=11`)
  await favourite.click()
  await expect(front.getByRole('dialog').getByText('登录霁禾健康')).toBeVisible()
  // Going back closes the login only. The topic stays in front, and a visitor can still share it.
  await page.goBack()
  await app.expectPage(TOPIC)
  await front.getByRole('button', { name: '分享' }).click()
  await front.getByRole('button', { name: '生成分享海报' }).click()
  await expect(front.getByRole('img', { name: '海报' })).toBeVisible()
})
