/*
 * Checks where `checkStartTime` leads for a link and its optional record: to a page, the login, a
 * mini program, the customer chat or a live room. Page openings, mini program launches and one
 * event are written into a common `steps` list, so tests can compare both the targets and their
 * order. The server request is mocked, which lets a test choose the reply and see what was asked.
 * Without `logIn` the user is a visitor. The query parser that links are read with is tested at
 * the end.
 */
import type { JumpLink } from '@contract/records/jumpLink'
import { beforeEach, expect, test, vi } from 'vitest'
import { openCustomerService } from '@/domain/customerService/chat'
import { roomFor } from '@/domain/links/cloudLive'
import { checkStartTime } from '@/domain/links/dispatcher'
import { getUrlParam } from '@/domain/links/getUrlParam'
import { getData } from '@/domain/server/request'
import { onEvent } from '@/platform/events'
import { notice } from '@/platform/notice'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'

const steps = vi.hoisted(() => [] as string[])

vi.mock('@/platform/pages', () => {
  const step = (name: string) => async (link: string) => {
    steps.push(`${name} ${link}`)
    return { ok: true }
  }
  const names = ['navigateTo', 'redirectTo', 'switchTab', 'reLaunch']
  // `topPage` returns a number that grows with each step, so code comparing the top page before
  // and after a wait can notice that another page has opened.
  return { ...Object.fromEntries(names.map((name) => [name, step(name)])), topPage: () => steps.length }
})
vi.mock('@/platform/share', () => ({
  getShareProviders: async () => [
    { id: 'weixin', launchMiniProgram: async (program: object) => steps.push(`mini ${JSON.stringify(program)}`) },
  ],
}))
vi.mock('@/domain/customerService/chat', () => ({ openCustomerService: vi.fn() }))
vi.mock('@/domain/server/request', () => ({ getData: vi.fn() }))

const server = vi.mocked(getData)

beforeEach(() => {
  steps.length = 0
  // `mockReset` also throws away one-time replies a test didn't use up. The default reply names a
  // coupon page as the target.
  server.mockReset().mockResolvedValue({ code: 0, data: { code: '/pages/coupon/coupon' } })
  vi.mocked(openCustomerService).mockClear()
  clearStorage()
})

function logIn() {
  // Token and user go together here. The `&` in the nickname would split a query string if it
  // weren't encoded, which the live room test relies on.
  setStorage('ACCESS_TOKEN', 'T1')
  setStorage('USER_INFO', { id: 12, nickname: '王&芳' })
}

const LOGIN = '/pages/login/login'
/**
 * Contains `qiyu`, the mark of a chat link, but has to be treated as a topic.
 */
const topic = '/pages/specialTopic/specialTopic?page_id=31&from=qiyu'
const work = '/pages/healthScience/healthVideo/healthVideo?articleId=8'
const selfTest = '/pages/web/healthSelfTest?id=1'
const goods = '/pages/goods/goods?id=5'
const mini = { page_name: '小程序', appId: 'wx1', path: 'a/b' }

// The columns are the name, the link, its record, the expected step, a part of the endpoint asked,
// and the parameters sent. An empty endpoint means that no request may go out. A tab page is
// opened by `switchTab` even if its record says redirect, while `cartBack` must not pass for the
// cart.
test.each<[string, string, JumpLink | undefined, string, string, object?]>([
  ['the server names the target', topic, { qd_customer: '1' }, 'navigateTo /pages/coupon/coupon', 'login-status', { access_token: 'T1' }],
  ['a topic, though it names the chat', topic, undefined, `navigateTo ${topic}`, 'diy/check', { page_id: '31' }],
  ['the health self-test', selfTest, undefined, `navigateTo ${selfTest}`, ''],
  ['a work', work, { openType: 'redirect' }, `redirectTo ${work}`, 'check-article', { article_id: '8' }],
  ['a mini program', goods, mini, 'mini {"id":"wx1","path":"a/b","type":0}', ''],
  ['a tab page, whatever the record says', '/pages/cart/cart?a=1', { openType: 'redirect' }, 'switchTab /pages/cart/cart?a=1', ''],
  ['a page whose name begins like a tab', '/pages/cart/cartBack', undefined, 'navigateTo /pages/cart/cartBack', ''],
  ['any other page', goods, undefined, `navigateTo ${goods}`, ''],
])('opens %s', async (_, url, link, step, endpoint, asked) => {
  logIn()
  await checkStartTime(url, link)
  expect(steps).toEqual([step])
  expect(server).toHaveBeenCalledTimes(endpoint ? 1 : 0)
  if (endpoint) expect(server).toHaveBeenCalledWith(expect.stringContaining(endpoint), 'GET', asked)
})

test('opens a page once for two taps', async () => {
  // The first call is answered at once and opens the page. The second gets its answer a timer
  // later, when the top page has already changed, and has to give up.
  const slow = new Promise<{ code: number; data: null }>((resolve) => setTimeout(() => resolve({ code: 0, data: null })))
  server.mockResolvedValueOnce({ code: 0, data: null }).mockReturnValueOnce(slow)
  await Promise.all([checkStartTime(topic), checkStartTime(topic)])
  expect(steps).toHaveLength(1)
})

// A visitor is stopped before any request. `redirect` in the record carries over to the login for
// the goods page, but the self-test goes there by `navigateTo` in spite of it.
test.each<[string, JumpLink | undefined, string]>([
  [goods, { ...mini, qd_customer: 1, openType: 'redirect' }, `redirectTo ${LOGIN}`],
  ['qiyu?qiyu_id=3', undefined, `navigateTo ${LOGIN}`],
  [selfTest, { openType: 'redirect' }, `navigateTo ${LOGIN}`],
  ['live?live_url=x', { page_name: '火山云直播间' }, `navigateTo ${LOGIN}`],
])('sends a visitor of %s to the login', async (url, link, step) => {
  expect(await checkStartTime(url, link)).toBe(false)
  expect(steps).toEqual([step])
  expect(server).not.toHaveBeenCalled()
})

// The server's own message is shown if there is one, otherwise the default. The last two links
// lack an id and stay closed despite code 0; the same reply with empty data opens a topic that has
// its id.
test.each([
  [topic, { code: 3 }, '暂未发布'],
  [work, { code: 1, message: '文章已下架' }, '文章已下架'],
  ['/pages/specialTopic/specialTopic', { code: 0 }, '暂未发布'],
  ['/pages/healthScience/healthArticle/healthArticle?articleId=', { code: 0 }, '暂未发布'],
])('%s stays closed when the server answers %o', async (url, reply, title) => {
  server.mockResolvedValue({ data: null, ...reply })
  await checkStartTime(url)
  expect(steps).toEqual([])
  expect(notice.value).toMatchObject({ title })
})

test('opens the chat of a customer-service link', async () => {
  logIn()
  await checkStartTime('qiyu?qiyu_id=3')
  expect(openCustomerService).toHaveBeenCalledWith('qiyu?qiyu_id=3')
  expect(steps).toEqual([])
})

test('opens a live room on the companion site, remembers the way back and names whoever takes it', async () => {
  logIn()
  // The room's address has a query of its own, so it is encoded to keep its `&b=2` from being read
  // as part of the outer link. For the same reason the key has `%2B`, since a bare plus would be
  // read as a space.
  const live = encodeURIComponent('https://live/room?a=1&b=2')
  await checkStartTime(`x?live_url=${live}&secret_key=k%2B1`, { page_name: '火山云直播' })
  const page = getStorage<string>('HSLIVEURL')
  expect(steps).toEqual([`navigateTo ${page}`])
  const address = decodeURIComponent(getUrlParam(page, 'url'))
  // What follows `app?` is the companion site's query; parsing it undoes the inner encoding.
  const room = new URLSearchParams(address.split('app?')[1])
  expect(Object.fromEntries(room)).toMatchObject({
    url: 'https://live/room?a=1&b=2',
    secretKey: 'k+1',
    userId: '12',
    nickname: '王&芳',
  })
  setStorage('USER_INFO', { id: 13, nickname: '周' })
  const his = new URLSearchParams(roomFor(address).split('app?')[1])
  // `getAll` returns a single value each, so `roomFor` replaces the former user's id and name
  // rather than adding a second pair.
  expect([his.getAll('userId'), his.getAll('nickname')]).toEqual([['13'], ['周']])
})

test('tells the home page of a promoter before it shows', async () => {
  // The event is written into the same list as the page steps, which is how the test proves it
  // comes before the tab switch. The user page with the same query sends no event.
  const off = onEvent('promotionFlag', (payload) => void steps.push(JSON.stringify(payload)))
  const query = '?distribution_flag=1&distribution_token=t'
  await checkStartTime(`/pages/index/index${query}`)
  await checkStartTime(`/pages/user/user${query}`)
  off()
  expect(steps).toEqual([
    '{"distribution_flag":"1","distribution_token":"t"}',
    `switchTab /pages/index/index${query}`,
    `switchTab /pages/user/user${query}`,
  ])
})

// The value comes back undecoded and keeps its own equals signs. A missing name or one without a
// value gives an empty string, and a second question mark doesn't begin a new query.
test.each([
  ['/a?x=1&y=2', 'y', '2'],
  ['/a', 'y', ''],
  ['/a?y', 'y', ''],
  ['/a?y=%E4%B8%AD&z=a==', 'y', '%E4%B8%AD'],
  ['/a?z=a==', 'z', 'a=='],
  ['/a?y=1?z=2', 'z', ''],
])('%s names %s as "%s"', (link, name, value) => expect(getUrlParam(link, name)).toBe(value))
