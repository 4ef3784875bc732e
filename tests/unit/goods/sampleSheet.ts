/*
 * Builds attribute sheets for the goods tests from a plain table of stock. The words of a key
 * become one value per group, and the distinct words at one place become that group's list. Groups
 * and combinations take their ids from the same rule, so the two halves of the sheet match. Tests
 * then pick a value by its wording with valueNamed.
 */
import type { Amount, AttrCombination } from '@contract/records/goods'
import { createAttrSheet } from '@/domain/goods/attrSheet'

const groupNames = ['颜色', '尺寸', '包装']

/** A sheet with the groups that the combinations imply, such as `{ '红 S': 3, '红 M': 0 }` with their stock. */
export function sampleSheet(stock: Record<string, Amount>) {
  // The stock needs at least one key, because the first row decides how many groups there are.
  const rows = Object.keys(stock).map((names) => names.split(' '))
  const groups = rows[0].map((_, place) => [...new Set(rows.map((row) => row[place]))])
  // For '红 S' and '红 M' the groups are ['红'] and ['S', 'M'], so M gets (1 + 1) * 100 + 1 = 201.
  const idOf = (place: number, name: string) => (place + 1) * 100 + groups[place].indexOf(name)
  return createAttrSheet({
    attr_group: groups.map((names, place) => ({
      attr_group_id: place + 1,
      attr_group_name: groupNames[place],
      attr_list: names.map((attr_name) => ({ attr_id: idOf(place, attr_name), attr_name })),
    })),
    attr: rows.map((row): AttrCombination => ({
      attr_list: row.map((attr_name, place) => ({
        attr_group_id: place + 1,
        attr_id: idOf(place, attr_name),
        attr_name,
      })),
      num: stock[row.join(' ')],
      price: '12.50',
    })),
    goods: { id: 5, name: '维生素C片' },
    goods_id: 5,
    isOTC: '非处方药',
  })
}

export type SampleSheet = ReturnType<typeof sampleSheet>

export function valueNamed(sheet: SampleSheet, name: string) {
  for (const { attr_group_id, attr_list } of sheet.attr_group) {
    const value = attr_list.find(({ attr_name }) => attr_name === name)
    if (value) return { attr_group_id, ...value }
  }
  throw new Error(`no value ${name}`)
}
