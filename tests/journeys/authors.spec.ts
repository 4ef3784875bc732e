/*
 * Drives the author pages of the health section and checks that a state changed on one page shows
 * on the others too. The first test follows an author and drops him again across the health tab, a
 * work, two homes and the list of people. The second hides a list of works while the server
 * refuses single requests, then looks at the same home as another user. The third reopens a
 * refused work for editing. Within a test the later steps build on the page history and the state
 * that the earlier ones left.
 */
import { api } from '@sandbox/api'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const TAB = '/pages/healthScience/healthScience'
const WORK = '/pages/healthScience/healthArticle/healthArticle'
const HOME = '/pages/writingCenter/writingCenter'
const SETTINGS = '/pages/writingCenter/writingSetUp/writingSetUp'
const PEOPLE = '/pages/writingCenter/attentionAndFans/attentionAndFans'
const LIN = 1001

const button = ({ front }: PhoneApp, name: string) => front.getByRole('button', { name, exact: true })

test('an author followed at his home is followed in the list, on his works and in the health tab', async ({ app }) => {
  const { front, page } = app
  await app.launch(TAB, { user: '林小满' })
  await front.getByRole('tab', { name: '育儿' }).click()
  // A locator searches the page anew at each use, so this one serves before the follow and again
  // after the steps back.
  const works = front.getByRole('article').filter({ hasText: '豆豆爸' })
  await expect(works.first().getByRole('button', { name: '回粉' })).toBeVisible()
  await works.first().click()
  await app.expectPage(WORK)
  await button(app, '豆豆爸').click()
  await app.expectPage(HOME)
  const fans = front.getByRole('button', { name: /粉丝$/ })
  const before = parseInt((await fans.textContent())!)
  // The double tap must end as one follow. With a count of 12 before, parseInt has cut "12粉丝" to
  // 12, and exactly "13粉丝" is expected.
  await button(app, '回粉').dblclick()
  await expect(button(app, '互粉')).toBeVisible()
  await expect(fans).toHaveText(`${before + 1}粉丝`)

  // The work and the health tab were opened before the follow, so both must take up a change made
  // on a page above them.
  await page.goBack()
  await expect(button(app, '互粉')).toBeVisible()
  await page.goBack()
  await app.expectPage(TAB)
  await expect(works.first().getByRole('button', { name: '互粉' })).toBeVisible()

  await app.visit(`${HOME}?writingId=${LIN}`)
  await app.expectPage(HOME)
  const followed = front.getByRole('button', { name: /^\d+ ?关注$/ })
  await followed.click()
  await app.expectPage(PEOPLE)
  const friend = front.getByRole('article').filter({ hasText: '豆豆爸' })
  await friend.getByRole('button', { name: '互粉' }).click()
  await app.answer('确定不再关注？', '确定')
  await expect(friend.getByRole('button', { name: '回粉' })).toBeVisible()
  await page.goBack()
  // The follow above and the unfollowing here cancel out, so 13 is the number Lin started with.
  await expect(followed).toHaveText('13关注')
})

test('a hidden list is for its author alone, and a switch that did not get through goes back', async ({ app }) => {
  const { front } = app
  const home = `${HOME}?writingId=${LIN}`
  const title = '一人食也要好好吃'
  await app.launch(home, { user: '林小满' })
  await expect(front.getByText(title)).toBeVisible()
  await button(app, '设置').click()
  await app.expectPage(SETTINGS)
  const hide = front.getByRole('switch', { name: '隐藏我的作品列表' })

  // The refusal holds for one request only: the first tap fails and the switch must return to off,
  // while the second tap can be saved.
  app.sandbox.levers.refuse(api.health.edit_user_info, '系统繁忙', { once: true })
  await hide.click()
  await app.settle()
  await expect(hide).not.toBeChecked()
  // Now the saving works and only the reading of the user's data fails. The switch must stay on,
  // as a failed reading does not undo what was saved.
  app.sandbox.levers.refuse(api.health.get_user_info, '系统繁忙')
  await hide.click()
  await app.settle()
  await expect(hide).toBeChecked()
  app.sandbox.levers.restore()
  await app.page.goBack()
  await expect(front.getByRole('tab', { name: /已隐藏.*作品/ })).toBeVisible()
  await expect(front.getByText(title)).toBeVisible()

  await app.launch(home, { user: '周大勇' })
  await expect(front.getByText('该用户已设置作品内容不可见')).toBeVisible()
  await expect(front.getByText(title)).toBeHidden()
  // Hiding covers the works alone, so the collected articles stay open to other users.
  await front.getByRole('tab', { name: '收藏' }).click()
  await expect(front.getByRole('article').first()).toBeVisible()
})

test('an author sends a refused work out again from his home', async ({ app }) => {
  await app.launch(`${HOME}?writingId=${LIN}`, { user: '林小满' })
  await button(app, '未通过').click()
  await button(app, '重新发布').click()
  await expect(app.front.getByPlaceholder('添加标题')).toHaveValue('七天瘦十斤的秘密汤，照着喝就行')
})
