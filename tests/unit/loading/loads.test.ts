/*
 * Checks how loaded data follows the user and the showing of a page: what is kept, forgotten or
 * asked again after a login changes. A real page stack is mounted once, and its tab page creates
 * two loaders and a pager in its setup, handing them out through module variables. Tests choose
 * the reply through `answer`, then change the user while a login page lies above and return, since
 * coming back is what makes the page load again. The remaining tests look at how failures are told
 * apart and how late replies are discarded.
 */
import { createApp, defineComponent, nextTick } from 'vue'
import { beforeAll, beforeEach, expect, it, vi } from 'vitest'
import { createPager } from '@/domain/lists/pager'
import { createLoader, type Loader } from '@/domain/loading/loader'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { usePageLoads } from '@/domain/loading/pageLoads'
import * as pages from '@/platform/pages'
import PageStack from '@/platform/pages/PageStack.vue'
import { loginStore } from '@/store/login'

type Answer = { code: number; msg?: string; data: unknown }

/** Answers with whoever asks, unless the test says otherwise. */
let answer: () => Answer | Promise<Answer>
/**
 * Looks up `answer` at each call, so a test can change the reply between two requests. All loads
 * share this function, which makes its call count the total.
 */
const ask = vi.fn(async () => answer())
const forgetTold = vi.fn()
let record: Loader<unknown>
let beside: Loader<unknown>
let list: { rows: unknown[]; restart: () => Promise<unknown> }
let retryMissing: () => Promise<boolean>

/**
 * The loaders are created inside a component because they depend on the page they belong to. A
 * relaunch runs this setup again and replaces the variables above.
 */
const view = defineComponent(() => {
  record = createLoader({ ask })
  beside = createLoader({ ask })
  list = createPager({ ask: async () => ({ code: 0, data: { list: [(await ask()).data] } }) })
  onOtherViewer(forgetTold)
  retryMissing = usePageLoads().retryMissing
  return () => null
})

beforeAll(async () => {
  document.body.innerHTML = '<div></div>'
  createApp(PageStack).mount(document.body.firstElementChild!)
  await pages.startPages({
    firstPages: [{ path: 'tab', tab: true, view: async () => view }],
    furtherPages: async () => [{ path: 'login', view: async () => defineComponent(() => () => null) }],
    broken: view,
    appTitle: '',
    goFirstTab: () => {},
  })
})

beforeEach(async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  answer = () => ({ code: 0, data: `of ${loginStore.userId}` })
  // The user is set before the relaunch, so the new page begins as user 5. The mocks are cleared
  // last, which keeps calls made during this setup out of the counts.
  loginStore.SET_USER(5)
  await pages.reLaunch('/tab')
  vi.clearAllMocks()
})

/** The login ends, and somebody logs in on a page above. */
async function logIn(user: number) {
  loginStore.SET_USER(0)
  await pages.navigateTo('/login')
  loginStore.SET_USER(user)
  await pages.navigateBack()
  await vi.waitFor(() => expect(record.loading).toBe(false))
  await nextTick()
}

it('keeps what a user had when he logs in again, and asks anew for another', async () => {
  await Promise.all([record.load(), list.restart()])
  await logIn(5)
  // The two calls are those of the first loads; returning as the same user adds none.
  expect(ask).toHaveBeenCalledTimes(2)
  expect([record.record, list.rows]).toEqual(['of 5', ['of 5']])

  // The new user's request fails, yet the former user's data must be gone all the same. An empty
  // page is right here, another person's record is not.
  answer = () => Promise.reject(new Error('offline'))
  await logIn(7)
  expect([record.record, list.rows]).toEqual([undefined, []])

  answer = () => ({ code: 0, data: 'of 7' })
  expect(await retryMissing()).toBe(true)
  expect([record.record, list.rows]).toEqual(['of 7', ['of 7']])
})

// From 5 to visitor is one change of viewer, and from visitor back to 5 is another, so what was
// told is forgotten twice.
it('leaves to a visitor nothing that the server has told the user, nor the other way round', async () => {
  await logIn(0)
  expect(forgetTold).toHaveBeenCalledTimes(1)
  await logIn(5)
  expect(forgetTold).toHaveBeenCalledTimes(2)
})

it('asks again at the next show for what did not come, and for nothing else', async () => {
  await record.load()
  answer = () => Promise.reject(new Error('offline'))
  expect(await beside.load()).toBe('failed')
  expect(beside.problem).toEqual({ kind: 'lost', reason: '' })
  // The answer is false because the repeated request failed as well.
  expect(await retryMissing()).toBe(false)

  answer = () => ({ code: 0, data: 'late' })
  await logIn(5)
  // The server would now say `late` to both, but the first loader keeps its old record, which
  // shows that it wasn't asked again.
  expect([record.record, beside.record]).toEqual(['of 5', 'late'])
})

// A reply with code 0 still fails if its data is null or an empty list, and then counts as refused
// without a reason.
it.each<[string, Answer, object]>([
  ['a refusal', { code: 1, msg: '订单不存在', data: [] }, { kind: 'refused', reason: '订单不存在' }],
  ['an ended login', { code: -1, msg: '请先登录', data: [] }, { kind: 'loggedOut', reason: '请先登录' }],
  ['no record', { code: 0, data: null }, { kind: 'refused', reason: '' }],
  ['an empty list for a record', { code: 0, data: [] }, { kind: 'refused', reason: '' }],
])('tells %s from the others', async (_, reply, problem) => {
  answer = () => reply
  expect(await record.load()).toBe('failed')
  expect(record).toMatchObject({ record: undefined, problem })
  // An empty list is truthy, so this `read` would turn it into a record; the load has to fail
  // nonetheless.
  const made = createLoader({ ask, read: ({ data }) => data && { data } })
  expect(await made.load()).toBe('failed')
})

it('takes trouble with reading a reply for a failure, and keeps the newest answer only', async () => {
  const stumbling = createLoader({
    ask,
    // An error thrown while the record is being handled ends as `failed` rather than as a rejected
    // promise.
    onRecord: () => {
      throw new Error('unexpected')
    },
  })
  expect(await stumbling.load()).toBe('failed')

  let answerFirst = (_: Answer) => {}
  // Keeps the first request open. The second is answered at once, and the first reply, arriving
  // after it, must be discarded.
  answer = () => new Promise((resolve) => (answerFirst = resolve))
  const first = record.load()
  answer = () => ({ code: 0, data: 'newer' })
  await record.load()
  answerFirst({ code: 0, data: 'older' })
  expect(await first).toBe('overtaken')
  expect(record.record).toBe('newer')
})

it('takes no late answer to a former user, who finds his own again when he comes back', async () => {
  const heard = vi.fn()
  const heeded = createLoader({ ask, onRecord: heard })
  const answers: ((reply: Answer) => void)[] = []
  answer = () => new Promise((resolve) => answers.push(resolve))
  const late = Promise.all([record.load(), heeded.load()])
  await pages.navigateTo('/login')
  loginStore.SET_USER(7)
  // Both replies arrive when user 7 has already replaced user 5, for whom they were asked. Neither
  // may reach `onRecord`.
  for (const come of answers) come({ code: 0, data: 'late' })
  await late
  expect(heard).not.toHaveBeenCalled()

  answer = () => ({ code: 0, data: `of ${loginStore.userId}` })
  loginStore.SET_USER(5)
  await pages.navigateBack()
  // User 5 is back without a record, so it is asked for anew; the value is the fresh reply and not
  // the `late` one.
  await vi.waitFor(() => expect(record.record).toBe('of 5'))
})
