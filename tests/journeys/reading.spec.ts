/*
 * Follows readers through works: liking, discussing, following authors, playing a film, and hiding
 * or deleting a work of one's own. Many checks compare a list with the page opened from it, since
 * a change made on one has to show on the other. Several tests lose an answer after the server has
 * acted, or a request before it arrives, and then repeat the step to see that the result is
 * neither undone nor missing. Where a second reader matters, the app is launched again as another
 * user.
 */
import type { Route } from '@playwright/test'
import { api } from '@sandbox/api'
import { works } from '@sandbox/health/work'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const TAB = '/pages/healthScience/healthScience'
const ARTICLE = '/pages/healthScience/healthArticle/healthArticle'

const card = ({ front }: PhoneApp, title: string) => front.getByRole('article').filter({ hasText: title })
const marks = ({ front }: PhoneApp, name: string) => front.getByRole('button', { name, exact: true })
/**
 * Other dialogs can be open as well, so the comments are told apart by the words in their heading.
 */
const sheet = ({ front }: PhoneApp) => front.getByRole('dialog').filter({ hasText: '条评论' })

/**
 * The server carries the request out and the app hears of a failure, which is the case where a
 * plain repetition could do harm.
 */
const loseAnswer = async (route: Route) => {
  await route.fetch()
  await route.abort()
}

/**
 * Returns only when the words are visible, so a count read afterwards includes the new comment.
 */
async function say(app: PhoneApp, words: string) {
  await sheet(app).getByRole('textbox').fill(words)
  await sheet(app).getByRole('button', { name: '发布' }).click()
  await expect(sheet(app).getByText(words)).toBeVisible()
}

test('a reader likes and discusses a work, another one answers, and deleting takes the answer along', async ({ app }) => {
  const { front, page } = app
  const title = '陪爸妈看病'
  await app.launch(TAB, { user: '周大勇' })
  const before = await card(app, title).getByText('点赞').textContent()
  await card(app, title).click()
  await app.expectPage(ARTICLE)
  // The route lies behind the '#', which `slice(1)` removes. The rest is a path with its query
  // that `launch` accepts, so other users can open the same work.
  const link = decodeURI(new URL(page.url()).hash.slice(1))
  await marks(app, '点赞').click()
  await expect(marks(app, '点赞')).toHaveAttribute('aria-pressed', 'true')
  await marks(app, '收藏').click()
  // The sample reader has collected this work already, so the tap takes it out. The number is read
  // after that and has to match the card in the list.
  await expect(marks(app, '收藏')).toHaveAttribute('aria-pressed', 'false')
  const collected = parseInt((await marks(app, '收藏').textContent())!)

  await marks(app, '评论').click()
  // The tags are part of the words looked for, so the comment is found only if they are shown as
  // text and not turned into bold type.
  await say(app, '<b>谢谢</b>，带着这张纸去了')
  const heading = await sheet(app).getByRole('heading').textContent()
  await sheet(app).getByRole('button', { name: '关闭' }).click()
  await marks(app, '返回').click()
  await app.expectPage(TAB)
  // The `\D` ends the number: for a count of 12, a card that shows 123 does not pass.
  await expect(card(app, title).getByText('收藏')).toHaveText(new RegExp(`^${collected}\\D`))
  // Only the first run of digits is replaced, so the rest of the label has to stay as it was: 41
  // must have become 42.
  await expect(card(app, title).getByText('点赞')).toHaveText(before!.replace(/\d+/, (count) => `${Number(count) + 1}`))
  await expect(card(app, title).getByText('评论')).toHaveText(new RegExp(`^${parseInt(heading!)}\\D`))

  await app.launch(link, { user: '林小满' })
  await marks(app, '评论').click()
  await sheet(app).getByText('带着这张纸去了').click()
  await expect(sheet(app).getByPlaceholder('回复：周大勇')).toBeFocused()
  await say(app, '医生怎么说？')
  await expect(sheet(app).getByText('收起')).toBeVisible()
  await app.hold(sheet(app).getByText('带着这张纸去了'))
  await expect(front.getByRole('button', { name: '复制' })).toBeVisible()
  // The comment belongs to someone else, so holding it offers to copy but not to delete.
  await expect(front.getByRole('button', { name: '删除' })).toBeHidden()

  await app.launch(link, { user: '周大勇' })
  await marks(app, '评论').click()
  await sheet(app).getByText('展开1条回复').click()
  await expect(sheet(app).getByText('医生怎么说？')).toBeVisible()
  await app.hold(sheet(app).getByText('带着这张纸去了'))
  await front.getByRole('button', { name: '删除' }).click()
  await app.expectToast('删除成功')
  await expect(sheet(app).getByText('带着这张纸去了')).toBeHidden()
  // The heading was read with the comment in it and before the answer was given. With both gone,
  // one less is right: read as 8, it ends at 7.
  await expect(sheet(app).getByRole('heading')).toHaveText(`${parseInt(heading!) - 1}条评论`)
})

test('an author who is followed from a work is followed everywhere, until the reader thinks better of it', async ({ app }) => {
  const { front, page } = app
  await app.launch(TAB, { user: '林小满' })
  const tab = (name: string) => front.getByRole('tab', { name })
  await tab('育儿').click()
  const works = front.getByRole('article').filter({ hasText: '豆豆爸' })
  await works.first().click()
  await app.expectPage(ARTICLE)
  // Two quick taps have to count as one; the second must not undo the new follow or ask about
  // ending it.
  await front.getByRole('button', { name: '回粉' }).dblclick()
  await expect(front.getByRole('button', { name: '互粉' })).toBeVisible()

  await page.goBack()
  await app.expectPage(TAB)
  await expect(works.first().getByRole('button', { name: '互粉' })).toBeVisible()

  await tab('关注').click()
  // `has` is searched inside each card, so its locator starts from `page`. One that started from
  // `front` would look for the whole front within a card.
  const cards = front.getByRole('article').filter({ has: page.getByRole('button', { name: /互粉|已关注/ }) })
  const name = await cards.first().locator('strong').textContent()
  // The name comes from whichever card is first, and the locator covers that author's cards, so
  // the last check demands that none of them still counts as followed.
  const followed = cards.filter({ hasText: name! })
  const unfollow = followed.first().getByRole('button', { name: /互粉|已关注/ })
  await unfollow.click()
  // Declining must leave the label as it was; otherwise the next click would not find its button.
  await app.answer('确定不再关注？', '取消')
  await unfollow.click()
  await app.answer('确定不再关注？', '确定')
  await expect(followed).toHaveCount(0)
})

test('a film plays, goes where the finger takes it, and rests while its reader logs in', async ({ app }) => {
  const { front } = app
  const film = front.locator('video')
  const seconds = () => film.evaluate((player: HTMLVideoElement) => player.currentTime)
  await app.launch('/pages/healthScience/healthVideo/healthVideo?articleId=5')
  await expect.poll(seconds).toBeGreaterThan(0)
  // Paused first, so that the time shown depends on the finger and not on how long the film has
  // been running.
  await front.getByRole('button', { name: '暂停' }).click()

  const bar = (await front.getByRole('slider').boundingBox())!
  await app.page.mouse.move(bar.x + 20, bar.y + bar.height - 2)
  await app.page.mouse.down()
  // Three quarters of a film of 8 seconds is second 6. The label has to show it while the finger
  // is still down; the player is checked after the release, with 5.9 leaving room for rounding.
  await app.page.mouse.move(bar.x + bar.width * 0.75, bar.y)
  await expect(front.getByRole('slider')).toContainText('00:06 / 00:08')
  await app.page.mouse.up()
  await expect.poll(seconds).toBeGreaterThan(5.9)

  await marks(app, '点赞').click()
  await app.expectPage('/pages/login/login')
  await app.page.goBack()
  await expect(front.getByRole('button', { name: '播放', exact: true })).toBeVisible()
})

test('a visitor who logs in sees what is his, and a like with a lost answer is not taken back', async ({ app }) => {
  const { front, page } = app
  await app.launch(TAB)
  const works = front.getByRole('article').filter({ hasText: '南风' })
  await works.first().getByRole('button', { name: '关注' }).click()
  await app.expectPage('/pages/login/login')
  await front.getByRole('button', { name: '密码登录' }).click()
  await front.getByPlaceholder('请输入手机号').fill('13800001001')
  await front.getByPlaceholder('请输入密码').fill('jihe1001')
  await front.getByRole('checkbox', { name: '同意协议' }).click()
  await front.getByRole('button', { name: '登录', exact: true }).click()
  await app.expectPage(TAB)
  // The label changes without another tap, so the list must have been loaded again for the user
  // who has now logged in.
  await expect(works.first().getByRole('button', { name: '互粉' })).toBeVisible()

  await works.first().click()
  await front.getByRole('button', { name: '点赞' }).waitFor()
  app.allowTrouble(/ERR_/)
  await page.route(`**${api.health.article_like_switch}*`, loseAnswer, { times: 1 })
  const like = marks(app, '点赞')
  // Samples decide whether the work is liked at first, so the goal is the opposite of this value.
  // From 'false', the lost request already makes it 'true' on the server; a second tap that merely
  // switched would end at 'false' again.
  const wasOn = await like.getAttribute('aria-pressed')
  await like.click()
  await app.answer('请求失败', '确定')
  await like.click()
  await expect(like).toHaveAttribute('aria-pressed', String(wasOn !== 'true'))
})

test('an author hides a work from others and deletes it, though the first answer got lost', async ({ app }) => {
  const { front, page, sandbox } = app
  app.allowTrouble(/ERR_/)
  await app.launch(`${ARTICLE}?articleId=25`, { user: 1001 })
  await marks(app, '更多').click()
  await marks(app, '作品权限').click()
  await front.getByRole('button', { name: '私密' }).click()
  await expect(front.getByRole('button', { name: '私密' })).toHaveAttribute('aria-pressed', 'true')
  expect(works(sandbox.world).get(25)?.privacy).toBe(2)
  await marks(app, '取消').click()

  await page.route(`**${api.health.del_works}*`, loseAnswer, { times: 1 })
  await marks(app, '更多').click()
  await marks(app, '删除').click()
  await app.answer('确定删除吗？', '确定')
  await app.answer('请求失败', '确定')
  // The menu is still open after the failure. The work is already gone from the server by now, and
  // the repeated request still has to end in success.
  await marks(app, '删除').click()
  await app.answer('确定删除吗？', '确定')
  await app.expectToast('删除成功')
  await app.expectPage('/pages/index/index')
})

test('works that got lost on their way come when the reader reaches the end again', async ({ app }) => {
  const { front, page } = app
  app.allowTrouble(/ERR_/)
  await app.launch(TAB, { user: 1001 })
  await front.getByRole('tab', { name: '广场' }).click()
  await front.getByRole('article').first().waitFor()
  // Unlike `loseAnswer`, this stops the request before it reaches the server, and only once, for
  // the second page of the list.
  await page.route(/square-list.*current=2/, (route) => route.abort(), { times: 1 })
  await page.mouse.move(180, 500)
  const lost = page.getByRole('dialog').filter({ hasText: '请求失败' })
  // How far the list must be scrolled is not known, so each round turns the wheel and looks
  // briefly; the short timeout leaves time for more rounds.
  await expect(async () => {
    await page.mouse.wheel(0, 1500)
    await expect(lost).toBeVisible({ timeout: 300 })
  }).toPass()
  await app.answer('请求失败', '确定')
  // Listening starts before the scrolling, since an answer that arrived earlier would be missed
  // and the wait at the end would never finish.
  const next = page.waitForResponse(/square-list.*current=2/)
  await expect(async () => {
    // The list may already stand at its end, where turning further down moves nothing. Going up a
    // little first lets it reach the end anew.
    await page.mouse.wheel(0, -300)
    await page.mouse.wheel(0, 3000)
    await expect(front.getByText('轻轻上拉')).toBeHidden({ timeout: 300 })
  }).toPass()
  await next
})
