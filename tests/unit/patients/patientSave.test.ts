/*
 * Checks what usePatientForm sends when a save got no answer, or when the record changed on the
 * server after loading. Each test scripts replies by endpoint, fills the form, calls save without
 * awaiting it and moves a fake clock on. The requests that reached addpharmacy are the evidence.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { usePatientForm } from '@/domain/patients/usePatientForm'
import { apiTable } from '@/domain/server/apiTable'
import { fakeServer } from '../fakeServer'

vi.mock('@/platform/pages', async (original) => ({ ...(await original<object>()), navigateTo: vi.fn() }))

const { addpharmacy, compileinfo, drug_allergy, information } = apiTable.user
const card_no = '330199199205210429'

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'info').mockImplementation(() => {})
  return () => vi.useRealTimers()
})

test('a patient whose save got no answer is corrected in place, and becomes nobody else', async () => {
  const server = fakeServer()
  const { form, save } = usePatientForm('')
  Object.assign(form, { name: '林小满', card_no, phone: '13800001001', symptom: '咳嗽', agreed: true })
  const tap = () => {
    save()
    return vi.advanceTimersByTimeAsync(1000)
  }
  server.lose(addpharmacy)
  await tap()
  // After the unanswered save, the list is consulted before anything is added again. While that
  // request is lost or fails with a 500, no second add goes out, hence one request after three
  // taps.
  server.lose(information)
  await tap()
  server.answer(information, { status: 500, message: '服务器繁忙' })
  await tap()
  expect(server.sent(addpharmacy)).toHaveLength(1)
  for (const endpoint of [information, addpharmacy]) server.answer(endpoint, { code: -1, msg: '登录已失效' })
  await tap()
  const [made] = server.sent(addpharmacy)
  // Record 3 differs from what was sent in its allergy_id, so record 7 counts as the one the lost
  // save made, and the corrected card number goes out under id 7. The changed name then means
  // another person, with an empty id.
  server.answer(information, { code: 0, data: { list: [{ ...made, id: 3, allergy_id: '1' }, { ...made, id: 7 }] } })
  server.answer(addpharmacy, { code: 1, msg: '' })
  form.card_no = '330199199205210445'
  await tap()
  form.name = '王桂兰'
  await tap()
  expect(server.sent(addpharmacy).map(({ id }) => id)).toEqual(['', '', '7', ''])
})

test('an allergy that was added on another phone meanwhile outlives a save here', async () => {
  const server = fakeServer()
  const record = { id: 7, name: '林小满', card_no, phone: '13800001001', symptom: '咳嗽', is_allergy: '0', taozi_allergy_desc: '' }
  server.answer(drug_allergy, { code: 0, data: { list: [{ id: '1', name: '青霉素类' }] } })
  server.answer(compileinfo, { code: 0, data: record })
  server.answer(addpharmacy, { code: 1, msg: '' })
  const { form, load, save } = usePatientForm('7')
  await load()
  await vi.advanceTimersByTimeAsync(60_000)
  // Phone and allergy change on the server after load, the symptom in the form. The save must
  // carry both sides, with allergy_id 1 found by name in the drug_allergy list.
  server.answer(compileinfo, { code: 0, data: { ...record, phone: '13800001002', is_allergy: '1', taozi_allergy_desc: '青霉素类' } })
  Object.assign(form, { symptom: '咳嗽好多了', agreed: true })
  save()
  await vi.advanceTimersByTimeAsync(1000)
  expect(server.sent(addpharmacy)).toMatchObject([{ symptom: '咳嗽好多了', phone: '13800001002', allergy_id: '1', is_allergy: '1' }])
})
