import { beforeEach, expect, it, test, vi } from 'vitest'
import { useFeedback } from '@/domain/help/useFeedback'
import { apiTable } from '@/domain/server/apiTable'
import { notice } from '@/platform/notice'
import { navigateBack } from '@/platform/pages'
import { fakeServer } from '../fakeServer'

vi.mock('@/platform/pages', async (original) => ({
  ...(await original<typeof import('@/platform/pages')>()),
  navigateBack: vi.fn(),
}))

const { add, check_sensitive_word } = apiTable.help_feedback
let server: ReturnType<typeof fakeServer>

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  server = fakeServer()
  server.answer(apiTable.help_feedback.tag_list, { code: 0, data: [{ id: 1, name: '其他' }] })
  return () => vi.useRealTimers()
})

function filled(fields = {}) {
  const feedback = useFeedback()
  Object.assign(feedback.form, { catId: 1, feedBackText: '字太小', ...fields })
  return feedback
}

it.each([
  ['', true],
  ['13800138000', true],
  ['19900138000', true],
  ['12400138000', false],
  ['15400138000', false],
  ['19400138000', false],
  ['1380013800', false],
])('the number "%s" is accepted: %s', async (phoneNum, accepted) => {
  void filled({ phoneNum }).commit()
  await vi.advanceTimersByTimeAsync(0)
  expect(server.sent(check_sensitive_word)).toHaveLength(accepted ? 1 : 0)
  if (!accepted) expect(notice.value?.title).toBe('请输入正确的手机号码')
})

it.each([
  [{}, true],
  [{ feedBackText: '字'.repeat(200) }, true],
  [{ feedBackText: '字'.repeat(201) }, false],
  [{ feedBackText: '' }, false],
  [{ catId: undefined }, false],
])('%o can be sent: %s', (fields, ready) => expect(filled(fields).isCommit.value).toBe(ready))

test('what was refused stays, and what was accepted goes out once', async () => {
  server.answer(add, { code: 1, msg: '系统繁忙' })
  const { form, commit } = filled()
  await commit()
  expect([notice.value?.title, form.feedBackText]).toEqual(['系统繁忙', '字太小'])

  server.answer(add, { code: 0, msg: '感谢您的反馈' })
  void commit()
  void commit()
  await vi.advanceTimersByTimeAsync(1000)
  void commit()
  await vi.advanceTimersByTimeAsync(1000)
  expect(server.sent(add)).toHaveLength(2)
  expect(server.sent(add)[1]).toMatchObject({ tag_id: '1', content: '字太小', phone: '', img: '[]' })
  expect(navigateBack).toHaveBeenCalledOnce()
})
