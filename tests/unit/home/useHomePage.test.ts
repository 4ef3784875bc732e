/*
 * Checks which page the home tab draws when several sources compete: the copy in storage, a
 * request begun at launch, a refresh, and the answers for different logins. useHomePage draws the
 * stored copy first and replaces it when the server answers; the new page is stored later, when
 * the phone is idle. The tests call the page hooks by hand, so they decide when the tab is shown,
 * refreshed or unloaded. Many checks count requests, because asking twice would otherwise go
 * unnoticed.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { deadlineOf } from '@/domain/decoratedPages/countdowns'
import { prefetchHome } from '@/domain/home/homePageData'
import { useHomePage } from '@/domain/home/useHomePage'
import { apiTable } from '@/domain/server/apiTable'
import { forgetLogin } from '@/domain/server/request'
import { emitEvent } from '@/platform/events'
import { notice } from '@/platform/notice'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'
import { idle } from '@/utils/whenIdle'

/**
 * Holds the callbacks that the latest home page has registered; a newer page overwrites those of
 * the one before.
 */
const hooks = vi.hoisted(() => ({}) as Record<'onShow' | 'onPullDownRefresh' | 'onUnload', () => Promise<void> | void>)
vi.mock('@/platform/pages', () => ({
  ...Object.fromEntries(
    ['onShow', 'onPullDownRefresh', 'onUnload'].map((name) => [name, (hook: () => void) => Object.assign(hooks, { [name]: hook })]),
  ),
  offerToPages: vi.fn(),
  stopPullDownRefresh: vi.fn(),
  topPage: () => undefined,
  pageAround: () => undefined,
}))
vi.mock('@/domain/tracking/usePageTracking', () => ({ usePageTracking: vi.fn() }))

const { index } = apiTable.default
let server: ReturnType<typeof fakeServer>

/**
 * Blocks are numbered by their place in the list, so pageOf('banner', 'modal') gives the modal
 * type_id 1.
 */
const pageOf = (...types: string[]) => ({
  code: 0,
  data: { page_id: 1, template: types.map((type, i) => ({ type, type_id: i, param: {} })), template_base_info: {} },
})

beforeEach(async () => {
  // The page of the test before has to be gone, and its delayed storing finished, before the
  // storage is cleared; otherwise it could write INDEX_DATA into the next test.
  hooks.onUnload?.()
  // A page that has just come is kept once the phone has nothing better to do.
  await idle()
  clearStorage()
  server = fakeServer()
  server.answer(index, pageOf('banner', 'modal', 'time'))
  server.answer(apiTable.default.navigation_bar_color, { code: 1 })
})

const blocks = ({ host }: ReturnType<typeof useHomePage>) => host.template.map(({ type, position }) => `${type} ${position}`)

// The time block keeps position 2 although it is now second in the list. A refresh that fails
// leaves the drawn blocks as they are.
test('a refresh leaves the pop-up out, and the other blocks keep their numbers', async () => {
  const home = useHomePage()
  await vi.waitFor(() => expect(blocks(home)).toEqual(['banner 0', 'modal 1', 'time 2']))
  await hooks.onPullDownRefresh()
  expect(blocks(home)).toEqual(['banner 0', 'time 2'])
  expect(notice.value).toMatchObject({ title: '刷新成功' })

  server.lose(index)
  await hooks.onPullDownRefresh()
  expect(blocks(home)).toEqual(['banner 0', 'time 2'])
  expect(notice.value).toMatchObject({ title: '刷新失败，请检查网络重试' })
})

test('what the phone keeps is drawn at once, and stays when nothing else comes', async () => {
  setStorage('INDEX_DATA', JSON.stringify(pageOf('nav').data))
  server.lose(index)
  const home = useHomePage()
  expect(blocks(home)).toEqual(['nav 0'])
  // Waiting for the request shows that the page stays drawn even though the server was asked in
  // vain.
  await vi.waitFor(() => expect(server.sent(index)).toHaveLength(1))
  expect(home.state.page).toBe('drawn')

  hooks.onUnload()
  // This JSON is cut off. It has to count as no stored page, leaving the state at loading instead
  // of throwing.
  setStorage('INDEX_DATA', '{"template":')
  expect(useHomePage().state.page).toBe('loading')
})

test('what did not come at the first start comes with the next look at the tab', async () => {
  server.lose(index)
  const home = useHomePage()
  await vi.waitFor(() => expect(home.state.page).toBe('failed'))
  server.answer(index, pageOf('banner'))
  await hooks.onShow()
  await vi.waitFor(() => expect(blocks(home)).toEqual(['banner 0']))
})

// In the early case the launch request has already replaced nav in storage, so banner is drawn
// first. In the late case nav bridges the wait. Either way the page and the launch share one
// request.
test.each([
  ['before the home page opens', true, 'banner 0'],
  ['after it', false, 'nav 0'],
])('a page asked for at the launch that comes %s is asked for once', async (_, isEarly, first) => {
  setStorage('INDEX_DATA', JSON.stringify(pageOf('nav').data))
  server.answer(index, pageOf('banner'))
  prefetchHome()
  if (isEarly) await vi.waitFor(() => expect(getStorage('INDEX_DATA')).toContain('banner'))
  const home = useHomePage()
  expect(blocks(home)).toEqual([first])
  await vi.waitFor(() => expect(blocks(home)).toEqual(['banner 0']))
  expect(server.sent(index)).toHaveLength(1)
})

test('each login sees a page of its own, whichever answer comes last', async () => {
  let answerVisitor = () => {}
  // The visitor's answer is held back until answerVisitor is called, while a request with a token
  // is answered at once. That lets the older answer arrive last.
  server.answer(index, ({ access_token }) =>
    access_token ? pageOf('goods') : new Promise((resolve) => (answerVisitor = () => resolve(pageOf('banner')))),
  )
  const home = useHomePage()
  await vi.waitFor(() => expect(server.sent(index)).toHaveLength(1))
  setStorage('ACCESS_TOKEN', 'T1')
  emitEvent('loginSuccess')
  await vi.waitFor(() => expect(blocks(home)).toEqual(['goods 0']))
  answerVisitor()
  await hooks.onShow()
  // Neither the late answer, the next look at the tab nor a repeated login event may cost another
  // request or bring the banner back: one request as a visitor and one as a user make 2.
  emitEvent('loginSuccess')
  expect(blocks(home)).toEqual(['goods 0'])
  await vi.waitFor(() => expect(getStorage<string>('INDEX_DATA')).toContain('goods'))
  expect(server.sent(index)).toHaveLength(2)
  expect(home.state.is_login).toBe(true)
})

test('a page that has just come is not kept once its login has ended', async () => {
  setStorage('ACCESS_TOKEN', 'T1')
  const home = useHomePage()
  // Polling every millisecond catches the page soon after it is drawn, before it has been stored.
  await vi.waitFor(() => expect(blocks(home)).toHaveLength(3), { interval: 1 })
  // The login ends while the storing is still pending. The page was made for that user, so it must
  // not be stored afterwards.
  forgetLogin('T1')
  await idle()
  await idle()
  expect(getStorage('INDEX_DATA')).toBe('')
})

// end_time is the number of seconds left, so it shrinks while the countdown stays the same. 1800 s
// at 10:00:00 end at 10:30:00, and 1680 s at 10:02:01 end at 10:30:01, which counts as unchanged.
// 3600 s end at 11:02:01, which makes a new page.
test.each([
  ['goes on counting', 1800 - 120, 'kept'],
  ['ends later now', 3600, 'new'],
])('a kept page whose countdown %s is %s', async (_, left, page) => {
  // Faking Date alone leaves the timers running, which waitFor and idle depend on.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-30T10:00:00Z') })
  const withCountdown = (end_time: number) => ({ ...pageOf('time').data, time_all: { time_0: { param: { end_time } } } })
  server.answer(index, { code: 0, data: withCountdown(1800) })
  const first = useHomePage()
  await vi.waitFor(() => expect(getStorage('INDEX_DATA')).toBeTruthy())
  expect(blocks(first)).toHaveLength(1)
  hooks.onUnload()

  vi.setSystemTime(new Date('2026-12-30T10:02:01Z'))
  const before = getStorage('INDEX_DATA')
  server.answer(index, { code: 0, data: withCountdown(left) })
  const { host } = useHomePage()
  await vi.waitFor(() => expect(server.sent(index)).toHaveLength(2))
  // The answer, and what is put off until it has been drawn.
  await idle()
  await idle()
  expect(getStorage('INDEX_DATA') === before).toBe(page === 'kept')
  const deadline = deadlineOf(host, (host.time_all.time_0!.param as { end_time: number }).end_time)
  // Cutting the text to 16 characters drops the seconds, so the odd second in the deadline does
  // not matter.
  expect(new Date(deadline).toISOString().slice(0, 16)).toBe(page === 'kept' ? '2026-12-30T10:30' : '2026-12-30T11:02')
  vi.useRealTimers()
})

// The stored page contains the same pop-up but must not open it. The server's answer does, and a
// pull to refresh closes it again.
test('the shop\'s pop-up comes with a fresh page only', async () => {
  const withPopup = { ...pageOf('banner', 'modal').data }
  withPopup.template[1]!.param = { status: '1', show: 0, list: [] }
  setStorage('INDEX_DATA', JSON.stringify(withPopup))
  server.answer(index, { code: 0, data: withPopup })
  const { host } = useHomePage()
  expect(host.showModal).toBe(false)
  await vi.waitFor(() => expect(host.showModal).toBe(true))
  await hooks.onPullDownRefresh()
  expect(host.showModal).toBe(false)
})
