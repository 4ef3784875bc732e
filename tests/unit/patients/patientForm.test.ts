/*
 * Checks the patient form from input to stored record and back: the first problem reported, the
 * fields sent for each age, and the handling of identity numbers. Ages come from the birth date
 * inside the number and the current day, so the clock is faked and restored around each test.
 */
import type { Patient } from '@contract/records/patient'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { OTHER, toggle } from '@/domain/patients/findings'
import { cardCharacters, maskCardNo } from '@/domain/patients/identity'
import { emptyPatientForm, formOf, problemOf, recordOf } from '@/domain/patients/patientForm'

const adult = '330199199205210429'
const sixYears = '330199202106010135'
const allergies = [
  { id: '1', name: '青霉素类' },
  { id: '2', name: '头孢类' },
  { id: '0', name: OTHER },
]

/**
 * A function, because the tests write into the object and each needs a fresh one.
 */
const complete = () => ({
  ...emptyPatientForm(),
  name: '林小满',
  card_no: adult,
  phone: '13800001001',
  symptom: '咳嗽',
  agreed: true,
})

// Months count from 0, so this is 31 May 2028, one day before the child born on 1 June 2021 turns
// seven.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2028, 4, 31) }))
afterEach(() => void vi.useRealTimers())

const child = { card_no: sixYears, weight: '20', guardian_name: '林小满', guardian_card_no: adult }

// Where a row has two faults, the one higher in the form is reported: a bad phone before the
// missing symptom, a missing symptom before the history.
test.each([
  [{}, undefined],
  [{ name: ' ' }, '请填写患者姓名'],
  [{ card_no: '' }, '请填写身份证号码'],
  [{ card_no: '330199199205210428' }, '请填写正确的身份证号码'],
  [{ phone: '12800001001', symptom: '' }, '请填写正确的手机号'],
  [child, undefined],
  [{ ...child, weight: '', guardian_name: '' }, '请填写患者体重'],
  [{ ...child, guardian_name: '' }, '请填写监护人姓名'],
  [{ ...child, guardian_card_no: '' }, '请填写监护人身份证号'],
  [{ ...child, guardian_card_no: '1' }, '请填写正确的监护人身份证号码'],
  [{ symptom: '', history: { has: '1', chosen: [], other: '' } }, '请填写症状'],
  [{ history: { has: '1', chosen: [], other: '' } }, '请选择疾病史'],
  [{ history: { has: '1', chosen: [OTHER], other: '' } }, '请输入疾病史'],
  [{ history: { has: '1', chosen: [OTHER], other: '痛风' } }, undefined],
  [{ allergy: { has: '1', chosen: [], other: '' } }, '请选择过敏史'],
  [{ allergy: { has: '1', chosen: [OTHER], other: ' ' } }, '请输入过敏史'],
  [{ mayBeFetation: '1', agreed: false }, '请选择孕哺情况'],
  [{ agreed: false }, '请勾选注意说明'],
])('%j: %s', (change, problem) => {
  expect(problemOf(Object.assign(complete(), change))).toBe(problem)
})

test.each([
  ['on the eve of the seventh birthday', [2028, 4, 31], [true, true]],
  ['on the seventh birthday', [2028, 5, 1], [true, false]],
  ['on the eve of the fifteenth birthday', [2036, 4, 31], [true, false]],
  ['on the fifteenth birthday', [2036, 5, 1], [false, false]],
])('weight and guardian are sent %s as needed', (_, [year, month, day], [weight, guardian]) => {
  vi.setSystemTime(new Date(year!, month!, day))
  const record = recordOf({ ...complete(), ...child }, allergies)
  // The guardian is sent up to the seventh birthday and the weight up to the fifteenth; on the
  // birthday itself the field is already left out, even though the form still holds it.
  expect([record.weight, record.guardian_name]).toEqual([weight ? '20' : undefined, guardian ? '林小满' : undefined])
})

test('a number of the first generation tells the age as well', () => {
  // Fifteen digits carry a two-digit year: 920521 is read as 21 May 1992, so no weight or guardian
  // is asked for.
  const form = { ...complete(), card_no: '330199920521042' }
  expect(problemOf(form)).toBeUndefined()
  expect(recordOf(form, allergies).weight).toBeUndefined()
})

test('what an edited record holds goes back as it came', () => {
  const stored = {
    ...{ id: 3, name: '王桂兰', card_no: adult, phone: '13800001013', sex: 1, weight: 0, symptom: '头晕', is_liver: 0, is_kidney: 1 },
    ...{ is_medical_history: 1, medical_history_desc: '高血压,肝功能异常', history_desc: '痛风' },
    ...{ is_allergy: 1, allergy_id: '0,2', taozi_allergy_desc: '头孢类', allergy_desc: '芒果', is_fetation: 2 },
    ...{ card_type: 0, birth: '', age: 30, guardian_name: '', guardian_card_no: '' },
  } satisfies Patient
  const form = formOf(stored)
  // The free text in `history_desc` becomes the choice `OTHER`, added after the names split from
  // the comma-separated list.
  expect(form.history).toEqual({ has: '1', chosen: ['高血压', '肝功能异常', OTHER], other: '痛风' })
  expect(recordOf(form, allergies)).toMatchObject({
    is_kidney: '1',
    medical_history_desc: '高血压,肝功能异常',
    history_desc: '痛风',
    allergy_id: '2',
    allergy_desc: '芒果',
    is_fetation: 2,
  })
  toggle(form.history, OTHER)
  expect(recordOf(form, allergies).history_desc).toBe('')
  // Splitting an empty text at commas would give one empty name, so this case has to yield no
  // choice.
  expect(formOf({ ...stored, medical_history_desc: '', history_desc: '' }).history.chosen).toEqual([])
})

test.each([
  ['330199 19920521 0429', adult],
  ['３３０１９９１９９２０５２１０４２９', adult],
])('%s is taken as the identity number %s', (text, number) => expect(cardCharacters(text)).toBe(number))

test.each([
  [adult, '3301***********0429'],
  ['330199920521042', '3301***********2'],
  ['3301***********0429', '3301***********0429'],
])('%s is shown as %s', (cardNo, shown) => {
  // The mask keeps the first four characters and those from the fifteenth on, with eleven
  // asterisks between, and leaves a masked number as it is.
  expect(maskCardNo(cardNo)).toBe(shown)
})
