import type { PhoneChargeCoupon } from '@contract/records/payment'
import type { RechargeItem, RechargeLists } from '@contract/records/topUps'
import { topUpPrice } from '@contract/wire/topUpPrice'
import { cheapestFor, firstUsable, hasOffer, offerText, specialPrice } from '@/domain/topUps/phoneAmounts'
import { createPhoneField } from '@/domain/topUps/phoneField'
import { groupedNumber, isTopUpNumber, operatorOf } from '@/domain/topUps/phoneOperators'
import { preselectPayType } from '@/domain/topUps/preselectPayType'
import { usePhoneTopUp } from '@/domain/topUps/usePhoneTopUp'
import { apiTable } from '@/domain/server/apiTable'
import { setStorage } from '@/platform/storage'
import { expect, it, vi } from 'vitest'
import { fakeServer } from '../fakeServer'

const show = vi.hoisted(() => vi.fn<() => void>())
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<typeof import('@/platform/pages')>()),
  onPullDownRefresh: () => {},
  onShow: (hook: () => void) => show.mockImplementation(hook),
  usePage: () => ({ options: { user_coupon_id: '5' } }),
}))

it.each([
  ['13800138000', '中国移动', true],
  ['18600138000', '中国联通', true],
  ['19900138000', '中国电信', true],
  ['19200138000', '中国广电', true],
  ['13490138000', '未知号码', true],
  ['17000138000', '未知号码', true],
  ['12300138000', '未知号码', false],
  ['15400138000', '未知号码', false],
  ['1380013800', '未知号码', false],
])('%s belongs to %s', (number, operator, isValid) => {
  expect([operatorOf(number), isTopUpNumber(number)]).toEqual([operator, isValid])
})

it('leaves out a digit too many, and stays open for the one to be corrected', () => {
  const field = createPhoneField()
  field.handleInput('13800138000')
  field.onFocus = true
  field.handleInput('139800138000')
  expect([field.number, field.onFocus]).toEqual(['13800138000', true])
})

it('groups a whole number only', () => {
  expect(['13800138000', '1380013'].map(groupedNumber)).toEqual(['138 0013 8000', '1380013'])
})

it.each([
  [{ price: 100, discount: 2, discount_price: 9.5 }, '9.5折', '95'],
  [{ price: '50', discount: 1, discount_price: '1.50' }, '立减1.5元', '48.5'],
  [{ price: 10.5, discount: 1, discount_price: 0 }, '', '10.5'],
  [{ price: 30, discount: 2, discount_price: 0 }, '', '30'],
])('offers %o', (item, text, price) => {
  expect([hasOffer(item) ? offerText(item) : '', specialPrice(item)]).toEqual([text, price])
})

it('never costs less than nothing, and counts only what a coupon really takes off', () => {
  const item = { price: 30, discount: 1, discount_price: 1 }
  expect(topUpPrice(item, 29)).toMatchObject({ total: 0, couponCut: 29_00 })
  expect(topUpPrice(item, 50)).toMatchObject({ total: 0, couponCut: 29_00, reduction: 1_00 })
})

const items = (...prices: number[]) =>
  prices.map((price, id): RechargeItem => ({ id, price, discount: 1, discount_price: 0, content: '' }))

it('finds the cheapest amount for a coupon that was just given', () => {
  const lists: RechargeLists = { 1: items(30, 100, 50, 50), 2: items(20, 60) }
  const reward = (recharge_type: number, min_price: number) =>
    cheapestFor({ recharge_type, min_price } as PhoneChargeCoupon, lists)
  expect(reward(1, 50)).toEqual({ tab: 1, place: 2 })
  expect(reward(0, 30)).toEqual({ tab: 0, place: 1 })
  expect(reward(1, 101)).toBeUndefined()
})

it('looks for the first amount of a linked coupon among the fast ones', () => {
  const usable = (list: RechargeItem[]) => list.map((item, i) => ({ ...item, is_use_coupon: i ? 1 : 0 }))
  expect(firstUsable({ 1: usable(items(1, 2)), 2: usable(items(1, 2)) })).toEqual({ tab: 1, place: 1 })
  expect(firstUsable({ 1: items(1), 2: usable(items(1, 2)) })).toEqual({ tab: 0, place: 1 })
  expect(firstUsable({ 1: items(1), 2: items(2) })).toBeUndefined()
})

it('keeps an amount that was chosen while the one for the coupon was still being looked for', async () => {
  const server = fakeServer()
  setStorage('ACCESS_TOKEN', 'T1')
  const data = { 1: [], 2: items(50, 100, 200).map((item, i) => ({ ...item, is_use_coupon: i === 1 ? 1 : 0 })) }
  server.answer(apiTable.telPay.rechargeList, { code: 0, data, phone: '' })
  const { chosen, chooseAmount } = usePhoneTopUp()
  show()
  await vi.waitFor(() => expect(chosen.value?.price).toBe(100))
  show()
  chooseAmount(2)
  await vi.waitFor(() => expect(server.sent(apiTable.telPay.popCoupon)).toHaveLength(2))
  expect(chosen.value?.price).toBe(200)
})

it.each([
  [[[0]], 0],
  [[[0], [1]], 1],
  [[[1], [0, 1]], 0],
  [[[0], [3]], undefined],
  [[[2]], 2],
])('of the methods %j it begins with %j', (types, chosen) => {
  const list = types.map(([payment = 0, checked = 0]) => ({ payment, checked, name: '', icon: '' }))
  expect(preselectPayType(list)).toBe(chosen)
})
