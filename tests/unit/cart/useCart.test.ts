/*
 * Drives the cart of a page through its life: showing, hiding, pulling down and unloading, with
 * logins and changes in between. The page platform is replaced by lists of hooks that the tests
 * run by hand, and the number of list requests tells whether a show loaded the cart again. Hooks,
 * storage and clock are shared, so they are set anew before each test.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { markCart } from '@/domain/cart/changeCart'
import { useCart } from '@/domain/cart/useCart'
import { apiTable } from '@/domain/server/apiTable'
import { notice } from '@/platform/notice'
import { clearStorage, removeStorage, setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'

type Hook = () => unknown
/**
 * Hoisted because vi.mock is moved above the imports, and its factory needs this object by then.
 */
const page = vi.hoisted(() => ({ shown: true, show: [] as Hook[], hide: [] as Hook[], unload: [] as Hook[], pull: [] as Hook[] }))
vi.mock('@/platform/pages', () => ({
  onShow: (hook: Hook) => page.show.push(hook),
  onHide: (hook: Hook) => page.hide.push(hook),
  onPullDownRefresh: (hook: Hook) => page.pull.push(hook),
  onUnload: (hook: Hook) => page.unload.push(hook),
  stopPullDownRefresh: () => {},
  pageAround: () => undefined,
  usePage: () => page,
}))

const { list } = apiTable.cart
let server: ReturnType<typeof fakeServer>
const run = async (hooks: Hook[]) => {
  hooks.forEach((hook) => hook())
  // Gives the requests and timers started by the hooks time to finish before the test looks.
  await vi.advanceTimersByTimeAsync(300)
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'info').mockImplementation(() => {})
  server = fakeServer()
  server.answer(list, { code: 0, data: { list: [], mch_list: [], calculate: [] } })
  clearStorage()
  // Emptied in place, since hooks left from an earlier test would run again with its cart. The
  // function returned below runs after each test.
  page.show.length = page.hide.length = page.unload.length = page.pull.length = 0
  return () => vi.useRealTimers()
})

it('loads after a login and after changes made elsewhere, which another phone may have made a minute later', async () => {
  const refreshAlso = vi.fn()
  const { cart } = useCart({ refreshAlso })
  await run(page.show)
  expect(server.sent(list)).toHaveLength(0)

  setStorage('ACCESS_TOKEN', 'T1')
  await run(page.show)
  expect(cart.value.data_type).toBe(true)
  await run(page.hide)
  await run(page.show)
  expect(server.sent(list)).toHaveLength(1)

  // The fake clock stands still between steps, so one millisecond more puts this mark after
  // everything that has happened.
  setStorage('ADDCART', Date.now() + 1)
  await run(page.show)
  expect(server.sent(list)).toHaveLength(2)

  // The answer may come after whoever has put something in.
  await run([markCart])
  expect(server.sent(list)).toHaveLength(3)

  // A reload after a minute must not throw the user out of managing the cart.
  cart.value.isManage = true
  server.answer(list, { code: 0, data: { list: [{ cart_id: 1 }], mch_list: [], calculate: [] } })
  await vi.advanceTimersByTimeAsync(60_000)
  await run(page.show)
  expect([server.sent(list).length, cart.value.isManage]).toEqual([4, true])
  expect(refreshAlso).toHaveBeenCalledOnce()
})

it('asks at the next show for what got lost', async () => {
  setStorage('ACCESS_TOKEN', 'T1')
  const { cart } = useCart()
  // Nothing is marked as changed and less than a minute passes, so the second request comes from
  // the loss alone.
  server.lose(list)
  await run(page.show)
  await run(page.hide)
  server.answer(list, { code: 0, data: { list: [], mch_list: [], calculate: [] } })
  await run(page.show)
  expect(cart.value).toMatchObject({ data_type: true, hasFailed: false })
})

it('forgets the cart of a user who has left', async () => {
  setStorage('ACCESS_TOKEN', 'T1')
  const { cart } = useCart()
  await run(page.show)
  removeStorage('ACCESS_TOKEN')
  await run(page.show)
  expect(cart.value).toMatchObject({ groups: [], data_type: false })
  // Without a token, a pull gives a notice and sends nothing; the one request is from the first
  // show.
  await run(page.pull)
  expect(notice.value?.title).toBe('请先登录后刷新')
  expect(server.sent(list)).toHaveLength(1)
})

it('shows a visitor nothing once the server has ended the login, and the next user only his own cart', async () => {
  setStorage('ACCESS_TOKEN', 'T1')
  const { cart } = useCart()
  await run(page.show)
  // Holds the replies back, so that the one for T1 can arrive after T2 has taken over. Its line
  // must not show up in the cart of T2.
  const answers: ((reply: object) => void)[] = []
  server.answer(list, () => new Promise<object>((resolve) => answers.push(resolve)))
  await run(page.pull)
  setStorage('ACCESS_TOKEN', 'T2')
  await run(page.show)
  answers[0]!({ code: 0, data: { list: [{ cart_id: 1 }], mch_list: [], calculate: [] } })
  await vi.advanceTimersByTimeAsync(0)
  expect(cart.value).toMatchObject({ access_token: 'T2', groups: [] })
  // The code -1 ends the login, and the cart drops its token.
  answers[1]!({ code: -1 })
  await vi.advanceTimersByTimeAsync(0)
  expect(cart.value.access_token).toBe('')
})

it.each(['hide', 'unload'] as const)('shows in the other cart page what was changed in this one (%s)', async (leaving) => {
  setStorage('ACCESS_TOKEN', 'T1')
  useCart()
  await run(page.show)
  // Takes the first page's show hook out and empties the list, so that the next run shows only the
  // second page. The leaving hooks are cleared for the same reason.
  const [showTab] = page.show.splice(0)
  page[leaving].length = 0
  useCart()
  await run(page.show)
  // Well under a minute, so a reload in the first page must come from the second one's leaving.
  await vi.advanceTimersByTimeAsync(5000)
  await run(page[leaving])
  const before = server.sent(list).length
  await run([showTab!])
  expect(server.sent(list)).toHaveLength(before + 1)
})
