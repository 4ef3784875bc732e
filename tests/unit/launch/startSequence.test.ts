/*
 * Plays the start sequence from its first request to the opening of the home page, covering the
 * agreement, the guide, the advertisement, refusals and a missing network. `launch` creates a
 * sequence and lets the prepared server replies arrive without time passing; tests then move the
 * fake clock or call the sequence's own methods. Links that were opened are collected in `way`,
 * which also decides whether opening succeeds and how many pages are on the stack. Storage lasts
 * through a test, so a second `launch` behaves like a later start of the same installation.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { fetchNavbar, knownNavbar } from '@/domain/launch/firstTab'
import { createStartSequence } from '@/domain/launch/startSequence'
import { apiTable } from '@/domain/server/apiTable'
import { modals } from '@/platform/modal'
import { phone } from '@/platform/simulator/phone'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'
import { globalData } from '@/store/globalData'
import { loginStore } from '@/store/login'
import { fakeServer } from '../fakeServer'

const way = vi.hoisted(() => ({ opened: [] as string[], isOpen: true, pages: 1 }))

vi.mock('@/platform/pages', () => {
  // With `isOpen` false the `&&` stops before the push, so a failed opening leaves no trace in
  // `opened`.
  const open = async (link: string) => ({ ok: way.isOpen && !!way.opened.push(link) })
  // An array with the right length and no entries; the number of pages is what these tests vary.
  const getPages = () => Array(way.pages)
  return { switchTab: open, redirectTo: open, launchAddress: () => '', topPage: () => undefined, getPages }
})

// Loaded on the way; nobody waits for it.
vi.mock('@/domain/files/keepFile', () => ({ fDownLoadFileIos: () => {} }))

const { start_img, navbar, navigation_bar_color } = apiTable.default
const HOME = '/pages/index/index'
/**
 * The usual reply to the start picture request. It has both an advertisement and guide pictures,
 * so `launchFlag` in storage decides which of them is shown.
 */
const screen = {
  start_img: '/start.jpg',
  guide_imgs: ['/1.jpg', '/2.jpg'],
  url: '/pages/goods/goods?id=5',
  interactivity_type: 1,
}

let server: ReturnType<typeof fakeServer>

beforeEach(() => {
  vi.useFakeTimers()
  clearStorage()
  globalData.tabBar = []
  Object.assign(way, { opened: [], isOpen: true, pages: 1 })
  phone.platform = 'android'
  server = fakeServer()
  server.answer(start_img, { code: 0, data: screen })
  server.answer(navbar, { code: 0, data: { navs: [{ url: HOME }] } })
  // The colour request is refused throughout, so these tests also show that the start doesn't
  // depend on it.
  server.answer(navigation_bar_color, { code: 1 })
})
afterEach(() => void vi.useRealTimers())

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms)

async function launch() {
  const sequence = createStartSequence()
  sequence.begin()
  await pass(0)
  return sequence
}

test('advertises for four seconds, one second after the picture is known', async () => {
  // Marks the guide as already seen; without it the sequence would stop at the guide, as in the
  // test of a new user.
  setStorage('launchFlag', true)
  const { state } = await launch()
  const seen: (string | number)[] = []
  // Each round looks first and then waits a second: the own picture at 0 s, then 4, 3, 2 and 1 at
  // 1 to 4 s. The last wait ends at 5 s, when the home page opens.
  for (let second = 0; second < 5; second++) {
    seen.push(state.showFlag === 1 ? 'own picture' : state.advertisementTime)
    expect(way.opened).toEqual([])
    await pass(1000)
  }
  expect(seen).toEqual(['own picture', 4, 3, 2, 1])
  expect(way.opened).toEqual([HOME])
})

test('leaves a page alone that was opened above, and goes on below it', async () => {
  setStorage('launchFlag', true)
  const { resume } = await launch()
  // A second page on the stack means something was opened above the start page. Six seconds are
  // more than the five the sequence needs, so the silence comes from that page and not from the
  // clock.
  way.pages = 2
  await pass(6000)
  expect(way.opened).toEqual([])
  way.pages = 1
  resume()
  await pass(0)
  expect(way.opened).toEqual([HOME])
})

// Both a reply without pictures and a reply without data lead on after 500 ms, and not a
// millisecond sooner.
test.each([{ ...screen, start_img: '', guide_imgs: [] }, null])('goes on after half a second when there is nothing to show', async (data) => {
  server.answer(start_img, { code: 0, data })
  await launch()
  await pass(499)
  expect(way.opened).toEqual([])
  await pass(1)
  expect(way.opened).toEqual([HOME])
})

test('guides a new user once', async () => {
  const first = await launch()
  expect(first.state.showFlag).toBe(3)
  first.jumpOver()
  await pass(0)
  expect(way.opened).toEqual([HOME])

  // Nothing was cleared in between, so the guide counts as seen and the advertisement (2) comes in
  // place of the guide (3).
  const second = await launch()
  await pass(1000)
  expect(second.state.showFlag).toBe(2)
  second.stop()
})

test('the picture of a past campaign makes way for the new one', async () => {
  setStorage('START_IMG_URL', '/past.jpg')
  // The picture's data lies in storage under the picture's own address. When the address changes,
  // the old entry has to go too, or past campaigns would pile up.
  setStorage('/past.jpg', 'data:image/jpeg;base64,')
  const { stop } = await launch()
  expect([getStorage('START_IMG_URL'), getStorage('/past.jpg')]).toEqual([screen.start_img, ''])
  stop()
})

test('an iPhone tells the server nothing before the user agrees', async () => {
  phone.platform = 'ios'
  const { state, agree, stop } = await launch()
  expect(state.isagreement).toBe(true)
  // Until `agree` is called not even the start picture is requested; afterwards that request and
  // the phone's report go out once each.
  expect(server.sent(start_img)).toHaveLength(0)
  agree()
  await pass(0)
  expect(state.isagreement).toBe(false)
  expect(server.sent(start_img)).toHaveLength(1)
  expect(server.sent(apiTable.passport.user_phone_model)).toHaveLength(1)
  // The consent is remembered, so the next launch doesn't ask for it.
  expect((await launch()).state.isagreement).toBe(false)
  stop()
})

test('a tapped advertisement opens its link once and leads on into the app afterwards', async () => {
  setStorage('launchFlag', true)
  const { openAdvertisement, resume } = await launch()
  await pass(2000)
  openAdvertisement()
  // The second tap must not open the link again. The ten seconds after it are longer than the
  // countdown, which shows that the way home now waits for `resume`.
  openAdvertisement()
  await pass(10_000)
  expect(way.opened).toEqual([screen.url])
  expect(loginStore.openUrlInfo).toMatchObject({ url: screen.url, openType: 'redirect' })
  resume()
  await pass(0)
  expect(way.opened).toEqual([screen.url, HOME])
})

test('asks again when the server has refused', async () => {
  server.answer(start_img, { code: 1, msg: '' })
  const { state, stop } = await launch()
  // The new answer has to be in place before the dialog is confirmed, because confirming sends the
  // request again. The refusal had an empty message, hence the default text in the dialog.
  server.answer(start_img, { code: 0, data: screen })
  expect(modals[0]?.content).toBe('请求失败，请检查服务器配置')
  modals[0]!.answer(true)
  await pass(0)
  expect(state.showFlag).toBe(3)
  stop()
})

test('tries the way into the app again at the next show', async () => {
  // Opening the home page fails here, which marks the sequence as stuck; `resume` then tries
  // again.
  way.isOpen = false
  const { state, jumpOver, resume } = await launch()
  jumpOver()
  await pass(0)
  expect(state.isStuck).toBe(true)
  way.isOpen = true
  resume()
  await pass(0)
  expect(state.isStuck).toBe(false)
  expect(way.opened).toEqual([HOME])
})

test('the tab bar outlives a login that has ended', async () => {
  await fetchNavbar()
  // Empties storage as the end of a login would; the tab bar must still be known afterwards.
  clearStorage()
  expect(knownNavbar()).toMatchObject([{ url: HOME }])
})

test('starts without a network once the first tab and the home page are known', async () => {
  server.lose(start_img)
  server.lose(navbar)
  expect((await launch()).state.isStuck).toBe(true)
  expect(way.opened).toEqual([])

  server.answer(navbar, { code: 0, data: { navs: [{ url: HOME }] } })
  // Stores the tab bar while that request works, then the network goes again. Together with
  // `INDEX_DATA` this is enough to reach the home page; the first launch had neither and got
  // stuck.
  await fetchNavbar()
  server.lose(navbar)
  setStorage('INDEX_DATA', '{}')
  expect((await launch()).state.isStuck).toBe(false)
  expect(way.opened).toEqual([HOME])
})
