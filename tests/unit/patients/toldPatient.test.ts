/*
 * Checks when a patient's details suffice and how chosen answers become text and record fields.
 * The clock is fixed because both depend on the age, which is worked out from the birth date
 * inside the card number.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { canBeChecked, choose, noAllergy, nobodyYet, spoken, toldRecord } from '@/domain/patients/toldPatient'

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 0, 9) })
  return () => vi.useRealTimers()
})

const guardian = { guardian_name: '林小满', guardian_card_no: '330199199205210429' }

// Today is 9 January 2026. Whoever was born on 2011-01-09 is 15 and needs no weight, but one day
// younger is still 14 and does. A child of 6 needs a guardian as well, a child of 7 does not. The
// first number has 16 digits and fails.
test.each([
  ['3301992011011001', {}, false],
  ['330199201101090130', {}, true],
  ['330199201101100130', {}, false],
  ['330199201101100130', { weight: '50' }, true],
  ['330199202001090130', { weight: '20' }, false],
  ['330199201901090130', { weight: '20' }, true],
  ['330199202001090130', { weight: '20', ...guardian }, true],
])('the number %s with %o may be checked: %s', (card_no, fields, isReady) => {
  expect(canBeChecked({ ...nobodyYet(), name: '林果果', card_no, ...fields })).toBe(isReady)
})

test('answers keep their order, and "none" goes with no other', () => {
  const patient = { ...nobodyYet(), name: '林果果', card_no: '330199202512010135', weight: '5', ...guardian }
  const { history, allergy } = patient
  // Choosing 无 drops 糖尿病, and 哮喘 then drops 无. The typed text stands in for +其他 and is spoken
  // last, even where +其他 was chosen first, as in the allergies.
  for (const name of ['糖尿病', '无', '哮喘', '+其他', '肝功能异常']) choose(history, name)
  history.other = '湿疹'
  for (const name of ['+其他', '头孢类']) choose(allergy, name)
  allergy.other = '芒果'
  expect([spoken(history), spoken(allergy)]).toEqual(['哮喘,肝功能异常,湿疹', '头孢类,芒果'])

  const known = [noAllergy, { id: '2', name: '头孢类' }, { id: '0', name: '+其他' }]
  // The history is split over fields: 哮喘 stays in medical_history_desc, 肝功能异常 sets is_liver, and
  // the typed 湿疹 becomes history_desc. A baby of 39 days is recorded with age 1.
  expect(toldRecord(patient, known, '咳嗽')).toMatchObject({
    ...{ birth: '2025-12-01', age: 1, weight: '5', symptom: '咳嗽', ...guardian },
    ...{ is_medical_history: '1', medical_history_desc: '哮喘', history_desc: '湿疹', is_liver: '1', is_kidney: '0' },
    ...{ is_allergy: '1', allergy_id: '0,2', allergy_desc: '芒果' },
  })
  choose(allergy, '无')
  expect(toldRecord(patient, known, '')).toMatchObject({ is_allergy: '0', allergy_id: '-1', allergy_desc: '' })
})
