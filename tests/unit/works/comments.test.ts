/*
 * Runs the comment list against a fake server in two cases where the local list is behind: a like
 * given elsewhere and a published comment that the answer does not repeat. Both times useComments
 * has to ask for the list again and show what it says.
 */
import { expect, test, vi } from 'vitest'
import { apiTable } from '@/domain/server/apiTable'
import { articleHabits } from '@/domain/works/comments/habits'
import { useComments } from '@/domain/works/comments/useComments'
import { setStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'
import { fakeServer } from '../fakeServer'

const { comment_list, comment_like_switch } = apiTable.health
const page = (...data: object[]) => ({ code: 0, data: { data, last_page: 2, total: 11 } })

test('a comment liked on another phone meanwhile stays liked, also where others have written above it', async () => {
  // Just Date is faked; waitFor still needs real timers.
  vi.useFakeTimers({ toFake: ['Date'] })
  setStorage('ACCESS_TOKEN', 'T1')
  const server = fakeServer()
  server.answer(comment_list, page({ id: 1, like_status: 2, like_num: 0 }))
  const { threads, like } = useComments({ id: 9 }, articleHabits)
  await vi.waitFor(() => expect(threads()).toHaveLength(1))

  vi.setSystemTime(Date.now() + 60_000)
  // After a minute the comment has slipped to page 2, pushed down by a newer one, and is liked
  // there (1, formerly 2). The tap must look beyond page 1 and then send no switch, which would
  // take the like away.
  server.answer(comment_list, ({ current }: { current: string }) => (current === '2' ? page({ id: 1, like_status: 1, like_num: 3 }) : page({ id: 2 })))
  await like(threads()[0]!)
  expect([threads()[0], server.sent(comment_like_switch)]).toMatchObject([{ like_status: 1, like_num: 3 }, []])
  vi.useRealTimers()
})

test('words that the server has taken without telling them again are shown as it lists them, or wait for it', async () => {
  setStorage('ACCESS_TOKEN', 'T1')
  loginStore.SET_USER(1001)
  const server = fakeServer()
  server.answer(comment_list, page())
  const { pager, threads, state, publish } = useComments({ id: 9 }, articleHabits)
  await vi.waitFor(() => expect(pager.answered).toBe(true))
  // The first text is not listed yet, so nothing appears; the second is, and shows as the server's
  // row. The input is emptied both times.
  for (const [content, listed] of [['早', []], ['好', [{ id: 5, user_id: 1001, content: '好' }]]] as const) {
    server.answer(comment_list, page(...listed))
    state.text = content
    await publish()
    expect([state.text, threads()]).toEqual(['', listed])
  }
})
