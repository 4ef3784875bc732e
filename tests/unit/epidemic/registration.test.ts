/*
 * Checks the registration a buyer fills in before buying certain medicines: the limits of the
 * temperature, the first thing a form lacks, the fields sent to the server and the way back to the
 * checkout. The pure functions are tried with rows of values. `useRegistration` runs against the
 * fake server and a small stack of pages that stands in for the navigation.
 */
import { expect, it, vi } from 'vitest'
import { epidemicRegistration, missingIn, newRegistration, type Registration } from '@/domain/epidemic/registration'
import { temperatureProblem } from '@/domain/epidemic/temperature'
import { useRegistration } from '@/domain/epidemic/useRegistration'
import { apiTable } from '@/domain/server/apiTable'
import { notice } from '@/platform/notice'
import { fakeServer } from '../fakeServer'

/**
 * `vi.mock` is lifted above the imports, so the state its factory reads is lifted with it by
 * `vi.hoisted`.
 */
const stack = vi.hoisted(() => ({ checkout: { write: vi.fn() }, pages: ['form'] }))
vi.mock('@/platform/pages', () => ({
  navigateBack: async () => {},
  offerToPages: () => {},
  onLoad: () => {},
  pageAround: () => undefined,
  // The checkout is found only while the form is still on the stack, as in a real way back.
  pageBelow: () => (stack.pages.length ? stack.checkout : undefined),
  topPage: () => stack.pages[0],
}))

const WRONG = '请输入正确的温度'
it.each([
  ['37.2', ''],
  ['30', ''],
  ['37.3', /^体温≥37.3度/],
  ['50', /^体温≥37.3度/],
  ['29.9', WRONG],
  ['50.1', WRONG],
  ['abc', WRONG],
  ['', WRONG],
])('a temperature of "%s"', (text, problem) => {
  // A plain text must match as a whole, a pattern only at the beginning. From 30 up to below 37.3
  // is accepted, from 37.3 to 50 is a fever, and the rest is no valid temperature.
  expect(temperatureProblem(text)).toEqual(typeof problem === 'string' ? problem : expect.stringMatching(problem))
})

const person = { id: 7, full_name: '林小满', id_card: '330199199205210429', sex: 1, age: 34 }
const region = [
  { id: 330000, name: '浙江省' },
  { id: 330100, name: '杭州市' },
  { id: 330106, name: '西湖区' },
]
const whole: Registration = {
  ...newRegistration(),
  user_person: person,
  user_phone: '13900001001',
  temperature: '36.5',
  region,
  detail_address: '桂雨路168号',
  understand: true,
}

// Each row spoils a complete form. Where temperature and region are both missing, the temperature
// is named, so the order of the checks matters.
it.each<[Partial<Registration>, string]>([
  [{}, ''],
  [{ user_person: undefined }, '请填写用药人'],
  [{ oneselfValue: '否' }, '请填写购药人'],
  [{ user_phone: '' }, '请填写手机号'],
  [{ user_phone: '12900001001' }, '请输入正确的手机号'],
  [{ user_phone: '139000010012' }, '请输入正确的手机号'],
  [{ temperature: '', region: [] }, '请填写体温'],
  [{ region: region.slice(0, 2) }, '请选择省市区'],
  [{ detail_address: ' ' }, '请填写详细地址'],
  [{ understand: false }, '请勾选承诺协议'],
])('a form with %o lacks "%s"', (change, missing) => {
  expect(missingIn({ ...whole, ...change })).toBe(missing)
})

it('sends a known buyer along also for own use, and no value for a yes', () => {
  const buyer = { ...person, id: 8 }
  const sent = epidemicRegistration({ ...whole, buy_person: buyer, overseasValue: '是' })
  // `district_id` is the id of the last of the three regions, and `is_self` stays 1 although
  // another person is sent as buyer.
  expect(sent).toMatchObject({ is_self: 1, drug_user_id: 7, buy_drug_user_id: 8, district_id: 330106 })
  expect(sent).toMatchObject({ is_high: undefined, is_abroad: 0, is_together: 0, symptom: '无' })
})

it('is handed to the checkout also when its buyer has gone back before it was saved', async () => {
  fakeServer().answer(apiTable.antiepidemic.add, { code: 0, data: 3 })
  const { form, preserve } = useRegistration()
  Object.assign(form, whole)
  const saved = preserve()
  // The answer is still awaited when the form leaves the stack. From here on `pageBelow` finds
  // nothing, so `preserve` must have looked up the checkout before it waited.
  stack.pages.pop()
  await saved
  expect(stack.checkout.write).toHaveBeenCalledWith('policy_id', 3)
})

it('takes back answers that rule a purchase out', () => {
  vi.useFakeTimers()
  const { form, changeStatus, choose_symptom } = useRegistration()
  changeStatus('riskAreasValue', '是')
  choose_symptom('发热')
  expect(notice.value?.title).toBe('您的症状暂时不可购\r\n买此药品，请及时就医')
  vi.advanceTimersByTime(500)
  // The two answers are taken back at different times: the risk area within 500 ms, the symptom
  // only in the 500 ms after that.
  expect([form.riskAreasValue, form.symptom_flag]).toEqual(['否', '发热'])
  vi.advanceTimersByTime(500)
  expect(form.symptom_flag).toBe('无症状')
  vi.useRealTimers()
})
