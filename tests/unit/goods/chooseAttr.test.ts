/*
 * Checks how tapped values select a combination and which values are dimmed on the way. choose()
 * taps values by name through attrClick, and namesWith reads back the marks this leaves on the
 * sheet. The stock tables map value names, joined by a space, to the number left.
 */
import { expect, test } from 'vitest'
import { attrClick, singleAttr } from '@/domain/goods/chooseAttr'
import { sampleSheet, valueNamed, type SampleSheet } from './sampleSheet'

function choose(sheet: SampleSheet, names: string) {
  for (const name of names.split(' ')) {
    const { attr_group_id, attr_id } = valueNamed(sheet, name)
    // Taps carry their ids as text.
    attrClick(sheet, String(attr_group_id), String(attr_id))
  }
}

const namesWith = (sheet: SampleSheet, mark: 'checked' | 'attr_num_0') =>
  sheet.attr_group.flatMap(({ attr_list }) => attr_list.filter((value) => value[mark]).map((value) => value.attr_name))

const clothes = { '红 S': 1, '红 M': 0, '蓝 S': 1, '蓝 M': 1 }

// A value is dimmed when it would complete a sold-out combination with what is chosen in the other
// group. With 红 M at 0, 红 and S dim M, but 蓝 and S dim nothing, as 蓝 M and 红 S are in stock.
// Chosen values stay undimmed.
test.each([
  ['everything in stock', { '红 S': 1, '红 M': 2, '蓝 S': 1, '蓝 M': 1 }, '红 S', []],
  ['the other size of this colour sold out', clothes, '红 S', ['M']],
  ['the other colour of this size sold out', clothes, '蓝 M', ['红']],
  ['the sold-out one two taps away', clothes, '蓝 S', []],
  ['the sold-out one chosen', clothes, '红 M', []],
  ['one group open', clothes, '红', ['M']],
  ['two groups open', { '红 S 盒': 0, '红 M 盒': 0 }, '红', []],
  ['one group only', { 红: 0, 蓝: 0 }, '红', []],
  ['stock given as text', { '红 S': 1, '红 M': '0' }, '红 S', []],
])('dims what would lead to a sold-out combination: %s', (_, stock, taps, dimmed) => {
  const sheet = sampleSheet(stock)
  choose(sheet, taps)
  expect(namesWith(sheet, 'attr_num_0')).toEqual(dimmed)
})

test('begins with the first value of every group and follows each tap', () => {
  const sheet = sampleSheet(clothes)
  choose(sheet, '蓝 M')
  singleAttr(sheet)
  expect(namesWith(sheet, 'checked')).toEqual(['红', 'S'])
  choose(sheet, '蓝')
  expect(sheet).toMatchObject({ check_attr_length: 2, goods_attr_name: '蓝;S', result_price: '12.50' })
  // toBe demands the very object from the sheet's list, here the third entry, 蓝 S.
  expect(sheet.goods_attr_info).toBe(sheet.attr[2])
})

test('keeps the last combination when the choice fits none', () => {
  const sheet = sampleSheet({ '红 S': 1, '蓝 M': 1 })
  // 红 M does not exist here, so the last tap leaves the name at 红;S.
  choose(sheet, '红 S M')
  expect(sheet).toMatchObject({ check_attr_length: 2, goods_attr_name: '红;S' })
})

test('a group without values cannot keep the choice from being complete', () => {
  const sheet = sampleSheet({ 红: 1 })
  sheet.attr_group.push({ attr_group_id: 9, attr_group_name: '赠品', attr_list: [] })
  singleAttr(sheet)
  expect(sheet.goods_attr_name).toBe('红')
})
