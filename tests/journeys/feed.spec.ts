import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

/** The films that are heard, by their files' names. */
const heard = (app: PhoneApp) =>
  app.page
    .locator('video')
    .evaluateAll((films: HTMLVideoElement[]) => films.filter((film) => !film.paused && !film.muted).map((film) => film.src.split('/').at(-1)))

const works = (app: PhoneApp) => app.front.locator('.paged')
const swipe = (app: PhoneApp) => app.drag(works(app), 0, -300)

test('a swipe leads to the next work, a tap rests it, two like it, and one film is heard', async ({ app }) => {
  const { front, page } = app
  await app.launch('/pages/jhDouYin/index', { user: 1001 })
  await expect.poll(() => heard(app)).toEqual(['breathing.mp4'])
  await swipe(app)
  await expect.poll(() => heard(app)).toEqual(['water.mp4'])

  await works(app).click()
  await expect(front.getByLabel('已暂停')).toBeVisible()
  expect(await heard(app)).toEqual([])
  await works(app).click()
  await expect.poll(() => heard(app)).toEqual(['water.mp4'])

  const like = front.getByRole('button', { name: '点赞' }).nth(1)
  const before = await like.getAttribute('aria-pressed')
  await works(app).dblclick()
  await expect(like).not.toHaveAttribute('aria-pressed', before!)
  expect(await heard(app)).toEqual(['water.mp4'])

  const film = page.locator('video[src$="water.mp4"]')
  await film.evaluate((player: HTMLVideoElement) => (player.loop = false))
  await app.drag(front.getByRole('slider'), 130, 0)
  expect(await film.evaluate((player: HTMLVideoElement) => player.currentTime)).toBeGreaterThanOrEqual(6)

  await swipe(app)
  await expect(front.getByText('霁禾小助手')).toBeVisible()
  await expect.poll(() => heard(app)).toEqual([])
  await app.drag(works(app), -200, 0)
  await expect(front.locator('.pictures__marks .seen')).toHaveCount(2)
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
  await expect(front.getByText('今天喝了六杯')).toBeVisible()
  await front.getByRole('dialog').getByRole('button', { name: '关闭' }).click()

  await front.getByRole('button', { name: '分享' }).nth(1).click()
  await front.getByRole('button', { name: '复制链接' }).click()
  await expect(front.getByText('已复制链接内容，快去分享吧~')).toBeVisible()
  await expect(front.getByText('营养师小禾')).toBeVisible()

  await app.visit('/pages/jhDouYinBack/index')
  await front.getByRole('button', { name: '打开看看' }).click()
  await expect(front).toHaveAttribute('data-route', 'douYin/searchDou/index')
  await expect.poll(() => heard(app)).toEqual(['water.mp4'])

  await page.goBack()
  await expect.poll(() => heard(app)).toEqual(['breathing.mp4'])
  await front.getByRole('button', { name: '我的' }).click()
  await expect(front).toHaveAttribute('data-route', 'pages/user/user')
  await expect.poll(() => heard(app)).toEqual([])
})
