/*
 * Opens two goods pages with a film each and checks that one film rests as the other page opens or
 * its own is left. Both are told apart by the end of their addresses.
 */
import { films } from '@sandbox/films'
import { expect, test } from './fixtures'

/**
 * A film counts as playing only once its time has advanced, not as soon as it is told to start.
 */
const isPlaying = (film: HTMLVideoElement) => !film.paused && film.currentTime > 0

test("a goods' film plays, seeks, and stops when another one starts or its page is left", async ({ app }) => {
  const { front, page } = app
  const film = (address: string) => page.locator(`video[src$="${address}"]`)
  const [monitor, tea] = [film(films.bloodPressure.url), film(films.tea.url)]
  const playing = (one: typeof monitor) => expect.poll(() => one.evaluate(isPlaying))

  await app.launch('/pages/goods/goods?id=5001', { user: 1001 })
  await front.getByRole('button', { name: '播放视频' }).click()
  await playing(monitor).toBe(true)
  await monitor.evaluate((player: HTMLVideoElement) => (player.currentTime = 5))
  await expect.poll(() => monitor.evaluate((player: HTMLVideoElement) => player.currentTime)).toBeGreaterThan(5)

  await app.visit('/pages/goods/goods?id=4015')
  await playing(monitor).toBe(false)
  await front.getByRole('button', { name: '播放视频' }).click()
  await playing(tea).toBe(true)
  await page.goBack()
  await expect(tea).toBeHidden()
  await playing(monitor).toBe(false)
  // The exact name keeps this from matching 播放视频, which starts the film the first time.
  await front.getByRole('button', { name: '播放', exact: true }).click()
  await playing(monitor).toBe(true)
})
