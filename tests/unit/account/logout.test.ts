/*
 * Checks what stays on the phone and what goes when the cache is cleared, a user logs out or
 * another one logs in. Each test starts with user 7 logged in on the settings page, with a search
 * history and an accepted agreement in storage. The stack of pages is mocked, so a logout shows
 * how many pages it would close.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { loginOut } from '@/domain/account/logout'
import { clearStoredCache, formatStorageSize } from '@/domain/account/storageSize'
import { apiTable } from '@/domain/server/apiTable'
import { rememberFormerUser, removeTracesOfOthers } from '@/domain/session/formerUser'
import { logout } from '@/platform/customerServicePlugin'
import { onEvent } from '@/platform/events'
import { clearStorage, getStorage, setStorage, storageInfo } from '@/platform/storage'
import { globalData } from '@/store/globalData'
import { fakeServer } from '../fakeServer'

const stack = vi.hoisted(() => ({ routes: [] as string[], closed: 0 }))
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<object>()),
  getPages: () => stack.routes.map((route) => ({ route })),
  navigateBack: async (delta: number) => void (stack.closed = delta),
}))
vi.mock('@/platform/customerServicePlugin', () => ({ logout: vi.fn(async () => ({ success: 0 })) }))

const SETTINGS = 'pages/user/setUp/setUp'

beforeEach(() => {
  clearStorage()
  stack.routes = ['pages/user/user', SETTINGS]
  setStorage('ACCESS_TOKEN', 'T7')
  setStorage('USER_INFO', { id: 7 })
  setStorage('latest_search', ['失眠'])
  setStorage('agreement', 1)
})

// Fewer than 10 bytes show nothing. Decimals are cut, not rounded: 1535 / 1024 is 1.499 and shows
// as 1.49.
test.each([
  [9, ''],
  [10, '10 B'],
  [1023, '1023 B'],
  [1536, '1.5 KB'],
  [1535, '1.49 KB'],
  [1048576, '1 M'],
])('a storage of %i bytes shows as "%s"', (bytes, text) => expect(formatStorageSize(bytes)).toBe(text))

test('clearing the cache keeps the login', () => {
  setStorage('WGT_version', '3.0.9')
  clearStoredCache()
  expect(storageInfo().keys.sort()).toEqual(['ACCESS_TOKEN', 'USER_INFO', 'WGT_version'])
})

test('a logout tells the server while it still knows who leaves, and goes on whatever anybody answers', async () => {
  const server = fakeServer()
  // Both the server's reply and the plugin fail here, and the logout still has to run to its end.
  server.lose(apiTable.passport.login_out)
  vi.mocked(logout).mockRejectedValueOnce(new Error('no plugin'))
  globalData.cart_num = 3
  const heard: [string, unknown][] = []
  // Each listener reads the token when its event fires, which pins the order: the home page
  // refreshes while T7 is there, and success is announced after it has gone.
  const offs = ['refreshHomePage', 'logoutSuccess'].map((name) =>
    onEvent(name, () => heard.push([name, getStorage('ACCESS_TOKEN')])),
  )
  await loginOut()
  offs.forEach((off) => off())

  expect(server.sent(apiTable.passport.login_out)).toMatchObject([{ access_token: 'T7' }])
  expect(heard).toEqual([
    ['refreshHomePage', 'T7'],
    ['logoutSuccess', ''],
  ])
  // The search history outlives the logout, as it waits for its owner's return.
  expect([getStorage('USER_INFO'), getStorage('latest_search'), globalData.cart_num]).toEqual(['', ['失眠'], 0])
  expect(stack.closed).toBe(1)
})

test('a logout after a change of the phone number leaves the pages of the change too', async () => {
  fakeServer()
  // Four pages are open now, and closing three leaves only the user page; the plain logout above
  // closes one.
  stack.routes.push('pages/login/exchangeBinding/codeBinding', SETTINGS)
  await loginOut()
  expect(stack.closed).toBe(3)
})

test.each([
  ['his own return', 7, ['失眠']],
  ['somebody else', 8, ''],
])('the histories of a former user wait for %s: %j', (_, id, found) => {
  // With the login cleared, only the remembered id can tell whose histories these are. The
  // agreement and the inviter stay for either user.
  rememberFormerUser(7)
  clearStoredLogin()
  setStorage('inviter', 5)
  removeTracesOfOthers(id)
  expect([getStorage('latest_search'), getStorage('agreement'), getStorage('inviter')]).toEqual([found, 1, 5])
})

test('a login in place of another one takes over nothing', () => {
  // User 7 is still logged in, so his token and record go along with his history.
  removeTracesOfOthers(8)
  expect(storageInfo().keys).toEqual(['agreement'])
})

test('a user finds his own again though the server has once written his id as text', () => {
  // The stored '7' and the number 7 must count as the same user, or his history would be deleted.
  setStorage('USER_INFO', { id: '7' })
  removeTracesOfOthers(7)
  expect(getStorage('latest_search')).toEqual(['失眠'])
})

function clearStoredLogin() {
  setStorage('ACCESS_TOKEN', undefined)
  setStorage('USER_INFO', undefined)
}
