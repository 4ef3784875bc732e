/*
 * Sends a person's name and identity number to a fake server, then checks that the result is
 * written into the page below and that the form goes back after a countdown of three seconds. The
 * mocked page stack decides who lies below and who is in front, so a test can let the user leave
 * or wander off while the answer is still on its way. Timers are faked, so the countdown is
 * followed to the millisecond.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { useCertification } from '@/domain/realName/useCertification'
import { apiTable } from '@/domain/server/apiTable'
import { notice } from '@/platform/notice'
import { navigateBack } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'

/**
 * The page beneath the form; count says how many pages are open, and write records what it is
 * given.
 */
const below = vi.hoisted(() => ({ write: vi.fn(), count: 2 }))
const front = vi.hoisted(() => ({ page: 'form', isLeft: false }))
vi.mock('@/platform/pages', () => ({
  // With two pages open this gives the page below and the form, with one just the form. After the
  // user has left, only the page below remains.
  getPages: () => (front.isLeft ? [below] : [below, 'form'].slice(-below.count)),
  navigateBack: vi.fn(),
  onUnload: () => {},
  pageBelow: () => (below.count > 1 ? below : undefined),
  pageAround: () => undefined,
  topPage: () => front.page,
  // The form's own page, whatever topPage says; the form is in front when the two are equal.
  usePage: () => 'form',
}))

const { antiepidemic_user_add } = apiTable.antiepidemic
const person = { full_name: '林小满', id_card: '330199199205210429' }

let server: ReturnType<typeof fakeServer>
beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  setStorage('ACCESS_TOKEN', 'T1')
  Object.assign(front, { page: 'form', isLeft: false })
  server = fakeServer()
  server.answer(antiepidemic_user_add, { code: 0, data: { id: 7, sex: 1, age: 34 } })
  // Vitest runs the returned function after each test.
  return () => vi.useRealTimers()
})

// The type decides which field of the page below is filled. With the form as the only page, the
// person is still sent, but nothing is written and there is nowhere to go back to.
test.each([
  ['1', 'user_person', 2, 1],
  ['2', 'buy_person', 2, 1],
  ['1', undefined, 1, 0],
])('type %s fills %s with %i pages open', async (type, field, pages, backs) => {
  below.count = pages
  const { form, preserve } = useCertification(type, JSON.stringify(person))
  await preserve()
  expect(server.sent(antiepidemic_user_add)).toEqual([expect.objectContaining({ ...person, type })])
  // The page below gets what was typed together with what the server added: id, sex and age.
  expect(below.write.mock.calls).toEqual(field ? [[field, { ...person, id: 7, sex: 1, age: 34 }]] : [])
  // One millisecond before the end the count is still 1 and the form is locked by submit; the last
  // one clears both and goes back.
  await vi.advanceTimersByTimeAsync(2999)
  expect([form.count, form.submit]).toEqual([1, 2])
  expect(navigateBack).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect([form.count, form.submit]).toEqual([0, ''])
  expect(navigateBack).toHaveBeenCalledTimes(backs)
})

test('whoever has gone back before the answer finds the person there all the same', async () => {
  below.count = 2
  const { preserve } = useCertification('1', JSON.stringify(person))
  const answer = preserve()
  // Leaves between the request and its answer. The write must still reach the page below, but
  // going back once more would close that page, so the countdown must not do it.
  front.isLeft = true
  await answer
  expect(below.write).toHaveBeenCalledOnce()
  await vi.advanceTimersByTimeAsync(5000)
  expect(navigateBack).not.toHaveBeenCalled()
})

test('a refused person stays in the form', async () => {
  server.answer(antiepidemic_user_add, { code: 1, msg: '姓名与身份证号码不一致' })
  // The text is not JSON, so the form starts empty and the first attempt stops at the missing
  // name.
  const { form, preserve } = useCertification('1', 'no record')
  await preserve()
  expect(notice.value?.title).toBe('请填写姓名')
  Object.assign(form, person)
  await preserve()
  expect(notice.value?.title).toBe('姓名与身份证号码不一致')
  // What was typed stays, and submit is cleared so that the person can try again.
  expect(form).toMatchObject({ ...person, submit: '' })
  expect(below.write).not.toHaveBeenCalled()
})

test('whoever has followed a notification meanwhile finds the form as he left it, and then goes back', async () => {
  below.count = 2
  const { form, preserve } = useCertification('1', JSON.stringify(person))
  const answer = preserve()
  // Another page is now on top. The result is written all the same, but the countdown stands at 3,
  // however long that page stays.
  front.page = 'notification'
  await answer
  expect(below.write).toHaveBeenCalledOnce()
  await vi.advanceTimersByTimeAsync(5000)
  expect(form.count).toBe(3)
  expect(navigateBack).not.toHaveBeenCalled()
  // A plain object tells nobody of the change, so the countdown has to ask for the top page again
  // by itself. It then runs its full three seconds.
  front.page = 'form'
  await vi.advanceTimersByTimeAsync(3000)
  expect(navigateBack).toHaveBeenCalledOnce()
})
