/*
 * These journeys use the feed of works by swipe, tap and drag, and judge the result mostly by
 * sound: heard lists the films that are neither paused nor muted, and usually one or none is
 * expected. The list is polled wherever playing starts or stops with a delay. Around the feed they
 * cover comments, copied links, following, live rooms and leaving the app for a moment.
 */
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

/** The films that are heard, by their files' names. */
const heard = (app: PhoneApp) =>
  app.page
    .locator('video')
    .evaluateAll((films: HTMLVideoElement[]) => films.filter((film) => !film.paused && !film.muted).map((film) => film.src.split('/').at(-1)))

const works = (app: PhoneApp) => app.front.locator('.paged')
/** Both taps come at once, however busy the machine is. */
const tapTwice = (app: PhoneApp) =>
  works(app).evaluate((list) => {
    const { left, top, width, height } = list.getBoundingClientRect()
    // Clicks the topmost element at the centre of the list, as a finger would hit it, instead of
    // the list itself.
    const work = document.elementFromPoint(left + width / 2, top + height / 2) as HTMLElement
    for (let taps = 0; taps < 2; taps++) work.click()
  })
const swipe = (app: PhoneApp) => app.drag(works(app), 0, -300)

test('a swipe leads to the next work, a tap rests it, two like it, and one film is heard', async ({ app }) => {
  const { front, page } = app
  await app.launch('/pages/jhDouYin/index', { user: 1001 })
  await expect.poll(() => heard(app)).toEqual(['breathing.mp4'])
  await swipe(app)
  await expect.poll(() => heard(app)).toEqual(['water.mp4'])
  await front.getByText('声明：').click()
  await front.getByRole('button', { name: '我知道了' }).click()
  await expect(front.getByRole('dialog')).toBeHidden()
  // The film has to go on behind the dialog and after it; opening and closing the notice must not
  // count as a tap that rests the work.
  await expect.poll(() => heard(app)).toEqual(['water.mp4'])

  await works(app).click()
  await expect(front.getByLabel('已暂停')).toBeVisible()
  // No polling is needed here, because the label for the rested state is already visible.
  expect(await heard(app)).toEqual([])
  await works(app).click()
  await expect.poll(() => heard(app)).toEqual(['water.mp4'])

  // The feed stands at its second work after one swipe, hence index 1.
  const like = front.getByRole('button', { name: '点赞' }).nth(1)
  // Whether the user already likes this work is left open; the double tap only has to change the
  // state found here.
  const before = await like.getAttribute('aria-pressed')
  await tapTwice(app)
  await expect(like).not.toHaveAttribute('aria-pressed', before!)
  // Two taps together must not rest the film, although a single one does.
  expect(await heard(app)).toEqual(['water.mp4'])

  const film = page.locator('video[src$="water.mp4"]')
  // A looping film could start over after the drag and fall back below the 6 seconds checked next;
  // without the loop it stays at its end.
  await film.evaluate((player: HTMLVideoElement) => (player.loop = false))
  // A finger seldom hits the line itself.
  await app.drag(front.getByText('声明：'), 130, 0)
  expect(await film.evaluate((player: HTMLVideoElement) => player.currentTime)).toBeGreaterThanOrEqual(6)

  await swipe(app)
  await expect(front.getByText('霁禾小助手')).toBeVisible()
  await expect.poll(() => heard(app)).toEqual([])
  // Its pictures go on by themselves until somebody rests them.
  await works(app).click()
  await expect(front.getByLabel('已暂停')).toBeVisible()
  const [all, seen] = [front.locator('.pictures__marks b'), front.locator('.pictures__marks .seen')]
  // Works out the mark count after one step with wrapping: with 4 pictures, 1 seen gives 2, while
  // 4 seen gives 4 % 4 + 1 = 1. The pictures must be at rest before counting, or they would move
  // on between this line and the drag.
  const next = ((await seen.count()) % (await all.count())) + 1
  await app.drag(works(app), -200, 0)
  await expect(seen).toHaveCount(next)
  await expect(front.getByText('霁禾小助手')).toBeVisible()
})

test('talking about a work and passing it on keep the place, and its copied link opens it again', async ({ app }) => {
  const { front, page } = app
  await app.launch('/pages/jhDouYin/index', { user: 1001 })
  await expect.poll(() => heard(app)).toEqual(['breathing.mp4'])
  await swipe(app)
  await expect.poll(() => heard(app)).toEqual(['water.mp4'])

  await front.getByRole('button', { name: '评论' }).nth(1).click()
  await front.getByRole('textbox', { name: '评论' }).fill('今天喝了六杯')
  await front.getByRole('button', { name: '发布', exact: true }).last().click()
  // A sideways drag on the comments must leave them open and the work in place, so the new comment
  // is still looked for in the same dialog.
  await app.drag(front.getByText(/条评论/), 150, 0)
  await expect(front.getByText('今天喝了六杯')).toBeVisible()
  await front.getByRole('dialog').getByRole('button', { name: '关闭' }).click()

  // By then this page has looked into the clipboard, which it does once.
  await page.waitForTimeout(3000)
  await front.getByRole('button', { name: '分享' }).nth(1).click()
  await front.getByRole('button', { name: '复制链接' }).click()
  await expect(front.getByText('已复制链接内容，快去分享吧~')).toBeVisible()
  // The author of the second work is still in view, so sharing has not moved the feed.
  await expect(front.getByText('营养师小禾')).toBeVisible()

  await app.visit('/pages/jhDouYinBack/index')
  await front.getByRole('button', { name: '打开看看' }).click()
  // The copied link is turned into a page with a route of its own, which is read from the front
  // page's attribute.
  await expect(front).toHaveAttribute('data-route', 'douYin/searchDou/index')
  await expect.poll(() => heard(app)).toEqual(['water.mp4'])

  await page.goBack()
  await expect.poll(() => heard(app)).toEqual(['breathing.mp4'])
  await front.getByRole('button', { name: '我的' }).click()
  await expect(front).toHaveAttribute('data-route', 'pages/user/user')
  await expect.poll(() => heard(app)).toEqual([])
})

test('whoever is followed from the feed shows among the followed, and goes when he is followed no longer', async ({ app }) => {
  const { front, page } = app
  // The name 关注 occurs on the works as well, so the option is sought only in the first navigation.
  const option = (name: string) => front.getByRole('navigation').first().getByRole('button', { name })
  await app.launch('/pages/jhDouYin/index', { user: '周大勇' })
  await expect(front.getByText('南风')).toBeVisible()
  await front.getByRole('button', { name: '关注', exact: true }).nth(1).click()
  await expect(front.getByRole('status')).toHaveText('已关注')
  await option('关注').click()
  await expect(option('关注')).toHaveAttribute('aria-current', 'true')
  await front.getByRole('button', { name: '南风', exact: true }).last().click()

  await app.expectPage('/pages/writingCenter/writingCenter')
  await front.getByRole('button', { name: '已关注' }).click()
  await app.answer('确定不再关注？', '确定')
  await expect(front.getByRole('button', { name: '已关注' })).toBeHidden()
  await page.goBack()
  await expect(front.getByText('李医生')).toBeVisible()
})

test('a card among the live rooms opens the room, and a film that somebody has left for a moment goes on', async ({ app }) => {
  const { front, page } = app
  const option = (name: string) => front.getByRole('navigation').first().getByRole('button', { name })
  await app.launch('/pages/jhDouYin/index', { user: 1001 })
  await expect.poll(() => heard(app)).toEqual(['breathing.mp4'])
  const look = (visibilityState: DocumentVisibilityState) =>
    page.evaluate((value) => {
      // The property is set on the document itself and hides the browser's own value. It has to be
      // configurable, because the second call defines it again; the event must follow, since
      // changing the value alone tells no listener.
      Object.defineProperty(document, 'visibilityState', { value, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, visibilityState)
  await look('hidden')
  await expect.poll(() => heard(app)).toEqual([])
  await look('visible')
  await expect.poll(() => heard(app)).toEqual(['breathing.mp4'])

  await option('直播').click()
  await front.getByText('昨晚的助眠专场').click()
  await app.expectToast('直播已经结束了，下次早点来')
  await front.getByText('一锅好汤，边炖边聊').click()
  await app.expectPage('/pages/lumoraWebview/lumoraWebview')
  await expect(front.frameLocator('iframe').getByRole('button', { name: '直播好物' })).toBeVisible()
  await page.goBack()
  await expect(front.getByText('一锅好汤，边炖边聊')).toBeVisible()
  // Leaving the room must also remove its iframe from the whole page, not merely cover it.
  await expect(page.locator('iframe')).toHaveCount(0)
})
