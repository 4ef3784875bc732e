import { beforeEach, expect, test, vi } from 'vitest'
import { usePatientForm } from '@/domain/patients/usePatientForm'
import { apiTable } from '@/domain/server/apiTable'
import { fakeServer } from '../fakeServer'

vi.mock('@/platform/pages', async (original) => ({ ...(await original<object>()), navigateTo: vi.fn() }))

const { addpharmacy, information } = apiTable.user
const card_no = '330199199205210429'

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'info').mockImplementation(() => {})
  return () => vi.useRealTimers()
})

test('a patient whose save got no answer is not created a second time', async () => {
  const server = fakeServer()
  const { form, save } = usePatientForm('')
  Object.assign(form, { name: '林小满', card_no, phone: '13800001001', symptom: '咳嗽', agreed: true })
  const tap = () => {
    save()
    return vi.advanceTimersByTimeAsync(1000)
  }
  server.lose(addpharmacy)
  await tap()
  server.lose(information)
  await tap()
  server.answer(information, { status: 500, message: '服务器繁忙' })
  await tap()
  expect(server.sent(addpharmacy)).toHaveLength(1)
  for (const endpoint of [information, addpharmacy]) server.answer(endpoint, { code: -1, msg: '登录已失效' })
  await tap()
  server.answer(information, { code: 0, data: { list: [{ id: 3 }, { id: 7, card_no }] } })
  server.answer(addpharmacy, { code: 1, msg: '' })
  await tap()
  expect(server.sent(addpharmacy).map(({ id }) => id)).toEqual(['', '', '7'])
})
