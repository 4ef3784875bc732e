/*
 * Checks the amounts and marks that discounts writes into a sheet, and which label priceLabels
 * gives the main price. A sheet starts from noPrices with a combination and a quantity; discounts
 * combines these with the pricing of the goods and changes the sheet in place.
 */
import type { AttrCombination, GoodsPricing } from '@contract/records/goods'
import { expect, test } from 'vitest'
import { createAttrSheet } from '@/domain/goods/attrSheet'
import { discounts, noPrices, priceLabels, type GoodsPrices } from '@/domain/goods/goodsPrices'

const cut = { full_id: 1, full_price: 50, type: 1, cut_price: '10.00' }
const rate = { full_id: 2, full_price: '80', type: 2, discount: 8 }
const member = { min_price: '60', user_level: 2, is_level: 1, level_discount: '9.5' }

// A rate counts in tenths: 100 at '9.5' gives 95.00, but a price of the level's own, 88, goes
// first. Without a combination min_price is used, 2 × 60 = 120.00. Marketing wins a tie with
// members at 95, yet is not shown at 100, where it saves nothing.
test.each<[string, Partial<AttrCombination>, Partial<GoodsPricing>, number, Partial<GoodsPrices>]>([
  ['an ordinary price', { price: '19.9' }, {}, 3, { result_price: '59.70', member_price: '0.00', marketing_price: '' }],
  ['no combination yet', {}, { min_price: '8.5' }, 2, { result_price: '17.00' }],
  ['the level has a price of its own', { price: 100, member2: '88' }, member, 1, { member_price: '88.00', showMember: true }],
  ['the level has a rate', { price: 100 }, member, 1, { member_price: '95.00', showMember: true }],
  ['a member without a combination', {}, member, 2, { result_price: '120.00', member_price: '120.00', showMember: false }],
  ['a level that is switched off', { price: 100 }, { ...member, is_level: 0 }, 1, { member_price: '0.00' }],
  ['a visitor', { price: 100 }, { ...member, user_level: -1 }, 1, { member_price: '0.00' }],
  ['marketing below members', { price: 100, discount_price: 90 }, member, 1, { showMarket: true, showMember: false }],
  ['marketing equal to members', { price: 100, discount_price: 95 }, member, 1, { showMarket: true, showMember: false }],
  ['marketing that is no lower', { price: 100, discount_price: 100 }, {}, 1, { showMarket: false }],
])('shows %s', (_, combination, goods, goods_buy_num, expected) => {
  const sheet = createAttrSheet({ ...noPrices(), goods_attr_info: combination, goods_buy_num })
  discounts(sheet, { min_price: 0, ...goods })
  expect(sheet).toMatchObject(expected)
})

// At 100 the rate leaves 80 and the cut 90, hence 2 before 1. A member total of 70 misses the
// threshold of 80, and a total of exactly 50 still reaches the cut.
test.each([
  ['the cheapest activity first', 1, [2, 1], []],
  ['activities for members by their own total', 1, [2, 1], [1], 70],
  ['only what the total reaches', 0.5, [1], []],
])('offers %s', (_, goods_buy_num, ordinary, members, member2?: number) => {
  const sheet = createAttrSheet({ ...noPrices(), goods_attr_info: { price: 100, member2 }, goods_buy_num })
  const level = member2 ? 2 : -1
  discounts(sheet, { min_price: 100, user_level: level, is_level: 1, full_data: [cut, rate] })
  expect(sheet.compute_price.map(({ id }) => id)).toEqual(ordinary)
  expect(sheet.member_compute.map(({ id }) => id)).toEqual(members)
  // The activities are only listed: result_price remains the total before any of them.
  expect(sheet.result_price).toBe((100 * goods_buy_num).toFixed(2))
})

// Prices match as amounts, '9.90' with 9.9, and marketing goes before members when both match.
test.each([
  [{ min_price: '9.90', marketing_min_price: '9.9', min_member_price: '9.9' }, 'ismarketing_price'],
  [{ min_price: '9.90', marketing_min_price: '', min_member_price: 9.9 }, 'ismember_price'],
  [{ min_price: '9.90' }, undefined],
])('labels the main price of %o', (goods, label) => {
  const labels = Object.entries(priceLabels(goods)).filter(([, on]) => on)
  expect(labels.map(([name]) => name)).toEqual(label ? [label] : [])
})
