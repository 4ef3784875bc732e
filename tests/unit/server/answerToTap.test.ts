/*
 * Follows the answer to a tap from the request to what the user sees of it: the reply itself, a
 * notice, the login page or a sign of waiting. The replies come from a fake server or from
 * promises settled by hand, and the page in front and the present user are changed while a reply
 * is under way. An answer that no longer concerns the page or the user comes back as undefined.
 */
import type { Endpoint } from '@contract/api/endpoint'
import { beforeEach, expect, test, vi } from 'vitest'
import { answerToTap } from '@/domain/server/answerToTap'
import { getData } from '@/domain/server/request'
import { hideLoading, showLoading } from '@/platform/loading'
import { notice } from '@/platform/notice'
import * as pages from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { waitingNotice } from '@/platform/waiting'
import { loginStore } from '@/store/login'
import { fakeServer } from '../fakeServer'

const url: Endpoint = 'https://server/api/default/tap'

// The page in front is a Vue ref, so code that watches topPage() notices when go() changes it. Vue
// is imported inside the factory because the factory runs before the imports of this module are
// ready.
vi.mock('@/platform/pages', async () => {
  const { shallowRef } = await import('vue')
  const front = shallowRef<unknown>('goods')
  return { topPage: () => front.value, navigateTo: vi.fn(), go: (page: unknown) => (front.value = page) }
})
/**
 * go exists only in the mock, hence the cast past the real module's type.
 */
const { go } = pages as unknown as { go: (page: unknown) => void }

let server: ReturnType<typeof fakeServer>
beforeEach(() => {
  server = fakeServer()
  vi.mocked(pages.navigateTo).mockClear()
  go('goods')
})

test('an ended login leads to the login page, and its answer is no lost one', async () => {
  setStorage('ACCESS_TOKEN', 'T1')
  server.answer(url, { code: -1, msg: '登录已过期' })
  expect(await answerToTap(getData(url, 'POST'))).toEqual({ code: -1, msg: '登录已过期' })
  expect(pages.navigateTo).toHaveBeenCalledExactlyOnceWith('/pages/login/login')
  // Neither a lost answer nor one without a code reaches the caller, while the ended login's
  // answer above does. The final count of one shows that these two open no login page.
  server.lose(url)
  expect(await answerToTap(getData(url, 'POST'))).toBeUndefined()
  server.answer(url, { msg: '系统异常' })
  expect(await answerToTap(getData(url, 'POST'))).toBeUndefined()
  expect(notice.value?.title).toBe('系统异常')
  expect(pages.navigateTo).toHaveBeenCalledOnce()
})

// The page in front is judged by its path: a query such as backTwo=1 does not hide that it is the
// login page, and the page for a forgotten password counts as well.
test.each(['login/login?backTwo=1', 'login/forget/forget'])('nobody is led to a second login from %s', async (page) => {
  setStorage('ACCESS_TOKEN', 'T1')
  server.answer(url, { code: -1, msg: '登录已过期' })
  go({ link: `/pages/${page}` })
  await answerToTap(getData(url, 'POST'))
  expect(pages.navigateTo).not.toHaveBeenCalled()
})

test('what only leads on opens nothing for whoever has left the page meanwhile, the login page neither', async () => {
  setStorage('ACCESS_TOKEN', 'T1')
  server.answer(url, { code: -1, msg: '登录已过期' })
  const answer = answerToTap(getData(url, 'POST'), { leadsOn: true })
  // The page changes after the request has started and before its answer is awaited, so even code
  // -1 must no longer move the user anywhere.
  go('cart')
  expect(await answer).toBeUndefined()
  expect(pages.navigateTo).not.toHaveBeenCalled()
})

test('what one user has asked for is neither answered to the next nor keeps him waiting', async () => {
  loginStore.SET_USER(1)
  server.answer(url, { code: 0 })
  expect(await answerToTap(getData(url, 'POST'))).toEqual({ code: 0 })
  const late = answerToTap(getData(url, 'POST'))
  loginStore.SET_USER(2)
  expect(await late).toBeUndefined()
  // This promise never settles, so it is the change of user itself that has to end the wait.
  const unanswered = answerToTap(new Promise<{ code: number }>(() => {}))
  loginStore.SET_USER(1)
  expect(await unanswered).toBeUndefined()
  // The store outlives the test, so the user is set back for those that follow.
  loginStore.SET_USER(0)
})

test('a late answer is waited for in sight, on the page of the tap alone and until the last one is there', async () => {
  vi.useFakeTimers()
  const answers: ((reply: { code: number }) => void)[] = []
  const ask = () => new Promise<{ code: number }>((resolve) => answers.push(resolve))
  // The notice appears after 500 ms, not at 499. The third request is never answered, yet the
  // notice is gone at the end, so a tap with showsAtOnce does not hold it.
  const taps = [answerToTap(ask()), answerToTap(ask()), answerToTap(ask(), { showsAtOnce: true })]
  vi.advanceTimersByTime(499)
  expect(waitingNotice.value).toBeUndefined()
  vi.advanceTimersByTime(1)
  expect(waitingNotice.value).toMatchObject({ title: '加载中', mask: false })

  // A loading notice shown and hidden by other code must leave the waiting notice alone; two taps
  // are still unanswered here.
  showLoading({ title: '上传中' })
  hideLoading()
  answers[0]!({ code: 0 })
  await taps[0]
  expect(waitingNotice.value).toBeDefined()
  go('cart')
  expect(waitingNotice.value).toBeUndefined()
  go('goods')
  answers[1]!({ code: 0 })
  await taps[1]
  // Asked right after the last awaited answer, this request keeps the notice up without another
  // 500 ms. Its resolver is answers[3], as the three taps took 0 to 2.
  const next = answerToTap(ask())
  vi.advanceTimersByTime(0)
  expect(waitingNotice.value, 'what the same tap asks for next').toBeDefined()
  answers[3]!({ code: 0 })
  await next
  vi.advanceTimersByTime(0)
  expect(waitingNotice.value).toBeUndefined()
  vi.useRealTimers()
})
