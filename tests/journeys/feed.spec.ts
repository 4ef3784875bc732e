import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const playing = (app: PhoneApp) =>
  app.page.locator('video').evaluateAll((films: HTMLVideoElement[]) =>
    films.filter((film) => !film.paused && !film.muted).map((film) => film.src.split('/').at(-1)),
  )

const works = (app: PhoneApp) => app.front.locator('.paged')

test('a swipe leads to the next work, and exactly one film is heard', async ({ app }) => {
  const { front } = app
  await app.launch('/pages/jhDouYin/index', { user: 1001 })
  await expect.poll(() => playing(app)).toHaveLength(1)
  const [first] = await playing(app)

  await app.drag(works(app), 0, -300)
  await expect.poll(() => playing(app)).toHaveLength(1)
  await expect.poll(async () => (await playing(app))[0]).not.toBe(first)
  await app.page.waitForTimeout(1800)
  expect(await playing(app)).toHaveLength(1)

  await works(app).click()
  await expect(front.getByLabel('已暂停')).toBeVisible()
  expect(await playing(app)).toEqual([])
  await works(app).click()
  await expect.poll(() => playing(app)).toHaveLength(1)
})
