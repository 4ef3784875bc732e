/*
 * Drives the app's launch and show handlers on a simulated phone and checks which links get
 * opened, what stays in storage and on the clipboard, and which requests reach the fake server.
 * The page functions are replaced by ones that note links in the shared `way` object, whose
 * `pages` also stands for the open page. A test begins on the start page, and `enter` swaps that
 * for the first tab, which releases the links held back until then. Timers are fake, so time moves
 * through `pass`.
 */
import type { UserInfo } from '@contract/records/userInfo'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick, shallowReactive } from 'vue'
import { onLaunch, onShow } from '@/domain/launch/appHandlers'
import { hasNotch } from '@/domain/launch/device'
import { apiTable } from '@/domain/server/apiTable'
import { finishLogin } from '@/domain/session/finishLogin'
import { sendNativeEvent } from '@/platform/nativeEvents'
import { phone } from '@/platform/simulator/phone'
import { playing } from '@/platform/simulator/pip/playing'
import { clickPushed } from '@/platform/simulator/push/messages'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'
import { globalData } from '@/store/globalData'
import { loginStore } from '@/store/login'
import { fakeServer } from '../fakeServer'

/**
 * The mock factory below runs before the imports are evaluated, so the object it shares with the
 * tests has to be hoisted along with it.
 */
const way = vi.hoisted(() => ({ opened: [] as string[], pages: [] as { route: string }[], address: '' }))

vi.mock('@/platform/pages', async (load) => {
  // `push` returns the new length, which is at least 1, so opening a link here succeeds every
  // time.
  const open = async (link: string) => ({ ok: !!way.opened.push(link) })
  return {
    ...(await load<object>()),
    navigateTo: open,
    redirectTo: open,
    openLink: open,
    // Read at call time, because the setup before each test puts a new array into `way`.
    getPages: () => way.pages,
    launchAddress: () => way.address,
  }
})

let server: ReturnType<typeof fakeServer>
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms)

beforeEach(() => {
  vi.useFakeTimers()
  clearStorage()
  setStorage('ACCESS_TOKEN', 'T1')
  setStorage('USER_INFO', { id: 45 })
  Object.assign(phone, { platform: 'android', clipboard: '', badge: 3, launchLink: '' })
  // The array is reactive so that code waiting for the page to change is woken when `enter`
  // replaces its entry.
  Object.assign(way, { opened: [], pages: shallowReactive([{ route: 'pages/startPage/index' }]), address: '' })
  server = fakeServer()
})
afterEach(async () => {
  // Lets whatever a test left waiting for the first tab run out while the fake timers are still in
  // place, so it can't spill into the next test.
  await enter()
  vi.useRealTimers()
})

async function enter() {
  way.pages.splice(0, 1, { route: 'pages/index/index' })
  await nextTick()
  await pass(0)
}

const invitation = '快来霁禾草药园一起种草药吧 #123#'

// The user is 45. Id 123 opens the farm and empties the clipboard; his own id is stored as inviter
// but opens nothing and leaves the text. An id of `1&sign=9` is no plain number and is ignored, as
// is a number without the garden's name around it.
test.each([
  ['a friend', invitation, ['/pages/farm/index?inviter=123'], '123', ''],
  ['himself', invitation.replace('123', '45'), [], '45', invitation.replace('123', '45')],
  ['a stranger with a trick', '霁禾草药园 #1&sign=9#', [], '', '霁禾草药园 #1&sign=9#'],
  ['another app', '#123#', [], '', '#123#'],
])('an invitation by %s waits for the first tab and opens once', async (_, text, links, inviter, left) => {
  phone.clipboard = text
  onLaunch()
  onShow()
  await pass(0)
  expect(way.opened).toEqual([])
  await enter()
  expect(way.opened).toEqual(links)
  expect([getStorage('inviter'), phone.clipboard]).toEqual([inviter, left])
})

test('a visitor keeps his clipboard to himself until he logs in', async () => {
  // Removes the token and the user that the setup stored, which makes this a visitor. The
  // invitation is then taken up by `finishLogin` without another show.
  clearStorage()
  phone.clipboard = invitation
  onShow()
  await enter()
  expect([way.opened, getStorage('inviter')]).toEqual([[], ''])
  await finishLogin({ id: 45, access_token: 'T2', is_new: 0 } as UserInfo, () => {})
  await pass(0)
  expect([way.opened, getStorage('inviter')]).toEqual([['/pages/farm/index?inviter=123'], '123'])
})

// The payload may be an object or its JSON text, and broken JSON opens nothing. The badge falls
// from 3 to 2 on iOS even without a link and stays at 3 on Android. A visitor is led to `/`
// instead of the page named.
test.each([
  [true, 'android', { pageurl: '/pages/coupon/coupon' }, ['/pages/coupon/coupon'], 3],
  [true, 'ios', { pageurl: '/pages/coupon/coupon' }, ['/pages/coupon/coupon'], 2],
  [true, 'android', '{"pageurl":"/pages/coupon/coupon"}', ['/pages/coupon/coupon'], 3],
  [true, 'android', '{broken', [], 3],
  [true, 'ios', {}, [], 2],
  [false, 'android', { pageurl: '/pages/coupon/coupon' }, ['/'], 3],
] as const)('a notification: login %s, %s, %o', async (isUser, platform, payload, links, badge) => {
  if (!isUser) clearStorage()
  phone.platform = platform
  await enter()
  // Put to false first, so that the true expected at the end must come from the click.
  globalData.ismsg = false
  clickPushed({ payload })
  // The link is held back: nothing may have opened after 999 ms, even though the first tab is
  // already there.
  await pass(999)
  expect(way.opened).toEqual([])
  await pass(60_000)
  expect(way.opened).toEqual(links)
  expect([globalData.ismsg, phone.badge]).toEqual([true, badge])
})

test('a cold start hands on what opened the app, the address before an invitation', async () => {
  way.address = '/pages/goods/goods?id=5'
  phone.launchLink = 'jihe://pages/user/user'
  phone.clipboard = invitation
  onLaunch()
  onShow()
  // A second show must not open the address or the invitation again.
  onShow()
  await pass(0)
  // The launch link is moved, not copied: storage has it and the phone's own field is empty.
  expect([getStorage('PLUS_RUNTIME_ARGUMENTS'), phone.launchLink]).toEqual(['jihe://pages/user/user', ''])
  await enter()
  expect(way.opened).toEqual(['/pages/goods/goods?id=5', '/pages/farm/index?inviter=123'])
})

test('the small live window leads back to its room', async () => {
  onLaunch()
  setStorage('HSLIVEURL', '/pages/lumoraWebview/live?type=5')
  sendNativeEvent('baVideoPipEvent', { action: 1 })
  sendNativeEvent('baVideoPipEvent', { action: 2 })
  await pass(0)
  // Two events with different actions lead to a single opening of the stored room.
  expect(way.opened).toEqual(['/pages/lumoraWebview/live?type=5'])

  // Its link goes with the login.
  playing.url = 'film.mp4'
  // Adding one guarantees a different user whatever the id was, and the change of user is what
  // clears the playing link.
  loginStore.SET_USER(loginStore.userId + 1)
  await nextTick()
  expect(playing.url).toBe('')
})

// Android reports at once, without an agreement; iOS does so once the stored agreement is set.
test.each([
  ['android', '', 1],
  ['ios', '', 0],
  ['ios', 1, 1],
] as const)('on %s with the agreement "%s" the phone reports itself %i times', async (platform, agreement, times) => {
  phone.platform = platform
  setStorage('agreement', agreement)
  onLaunch()
  await pass(0)
  expect(server.sent(apiTable.passport.user_phone_model)).toHaveLength(times)
})

// A model the check doesn't know counts as having a notch.
test.each([
  ['iPhone 12', true],
  ['iPhone 8', false],
  ['iPhone 8 Plus', false],
  ['iPhone 15 Pro Max', true],
  ['iPhone XR', true],
  ['unknown', true],
])('%s has a notch: %s', (model, notch) => expect(hasNotch(model)).toBe(notch))
