/*
 * Covers the typed quantity: how text is read as a number, and how an entry beyond the stock is
 * undone.
 */
import { beforeEach, expect, test } from 'vitest'
import { createAttrSheet } from '@/domain/goods/attrSheet'
import { quantityIn, useTypedQuantity } from '@/domain/goods/typedQuantity'
import { notice } from '@/platform/notice'
import { clearStorage } from '@/platform/storage'

beforeEach(clearStorage)

// Results lie between 1 and 999, and text without a digit gives undefined rather than 1.
test.each([
  ['007', 7],
  ['1a2', 12],
  ['0', 1],
  ['-3', 1],
  ['1-2', 1],
  ['5000', 999],
  ['件', undefined],
])('reads "%s" as %s', (text, quantity) => {
  expect(quantityIn(text)).toBe(quantity)
})

// With a stock of 8, typing 9 leaves the 2. After 6 is accepted, 60 falls back to 6, not to 2.
// Clearing the field leaves it visibly empty while the sheet counts 1.
test('a quantity above the stock gives way to the one accepted before', () => {
  const sheet = createAttrSheet({ goods_buy_num: 2 })
  const { type, field, isEmpty } = useTypedQuantity(sheet, () => 8)
  type('9')
  expect([sheet.goods_buy_num, notice.value?.title]).toEqual([2, '库存不足，无法添加'])
  type('6')
  type('60')
  expect(sheet.goods_buy_num).toBe(6)
  type('')
  expect([field.value, isEmpty.value, sheet.goods_buy_num]).toEqual(['', true, 1])
})
