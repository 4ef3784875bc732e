/*
 * Tracks which attribute values of a goods are chosen, directly in the `checked` flags of the
 * sheet's groups. Every choice, whether tapped, preset or restored, passes through `attrClick`,
 * which recounts the choice, marks sold-out values and looks for the matching combination. The
 * groups and combinations must therefore be in the sheet before anything is chosen.
 */
import type { AttrCombination, ChosenAttr } from '@contract/records/goods'
import type { Id } from '@contract/records/id'
import { sameId } from '@/utils/sameId'
import type { AttrSheet } from './attrSheet'

const idsOf = (combination: AttrCombination) => combination.attr_list.map((value) => String(value.attr_id))

/** Groups without values are not drawn, so nobody can choose in them. */
export const groupsToChoose = (sheet: AttrSheet) => sheet.attr_group.filter((group) => group.attr_list.length)

/** The choice with the names of its groups, in their order. */
export const namedAttrs = (sheet: AttrSheet) =>
  sheet.attr_group.flatMap(({ attr_group_id, attr_group_name, attr_list }) =>
    attr_list
      .filter((value) => value.checked)
      .map(({ attr_id, attr_name }) => ({ attr_group_id, attr_group_name, attr_id, attr_name })),
  )

export const chosenAttrs = (sheet: AttrSheet) =>
  namedAttrs(sheet).map(({ attr_group_id, attr_id, attr_name }) => ({ attr_group_id, attr_id, attr_name }))

/** The first value of every group, whatever its stock. */
export function singleAttr(sheet: AttrSheet) {
  for (const group of groupsToChoose(sheet)) {
    // Old flags go first, so that a stale choice in this group cannot count towards a match.
    for (const value of group.attr_list) value.checked = value.attr_num_0 = false
    attrClick(sheet, group.attr_group_id, group.attr_list[0].attr_id)
  }
}

/** Goods that come anew keep what has been chosen of them. */
export function chooseAgain(sheet: AttrSheet, chosen: ChosenAttr[]) {
  for (const { attr_group_id, attr_id } of chosen) {
    const group = sheet.attr_group.find((group) => sameId(group.attr_group_id, attr_group_id))
    // Without this check an id that has vanished from the group would uncheck all its values,
    // losing the preset one.
    if (group?.attr_list.some((value) => sameId(value.attr_id, attr_id))) attrClick(sheet, attr_group_id, attr_id)
  }
}

export function attrClick(sheet: AttrSheet, groupId: Id, valueId: Id) {
  const group = sheet.attr_group.find(({ attr_group_id }) => sameId(attr_group_id, groupId))
  // Checking one value unchecks its neighbours, so a group has at most one choice. Tapping the
  // chosen value again keeps it.
  for (const value of group?.attr_list ?? []) value.checked = sameId(value.attr_id, valueId)

  const chosen = chosenAttrs(sheet).map((value) => String(value.attr_id))
  const open = groupsToChoose(sheet).length - chosen.length
  sheet.check_attr_length = chosen.length
  markSoldOut(sheet, chosen, open)

  // The ids are compared in order, so a combination must list its values in the order of the
  // groups: "1,4" does not match "4,1". Of duplicates the last one wins.
  const match = sheet.attr.findLast((combination) => idsOf(combination).join() === chosen.join())
  if (!match || open > 0) return
  // An empty price leaves the shown one alone, whereas 0 is a real price and is taken over.
  if (match.price !== '' && match.price != null) sheet.result_price = match.price
  sheet.goods_attr_info = match
  sheet.goods_attr_name = match.attr_list.map((value) => value.attr_name).join(';')
}

/** Marks the values that one more tap would turn into a sold-out combination. */
function markSoldOut(sheet: AttrSheet, chosen: string[], open: number) {
  const blocked = new Set<string>()
  // With two or more groups open, a single tap cannot complete a combination, so all marks are
  // cleared.
  if (open <= 1) {
    for (const combination of sheet.attr) {
      if (combination.num !== 0) continue
      const ids = idsOf(combination)
      const missing = ids.filter((id) => !chosen.includes(id))
      // Say 1 is chosen from 1 and 2, and nothing yet from 3 and 4. If the combination 1, 3 has no
      // stock, only 3 is missing from the choice and gets blocked. With 1 and 4 chosen, 3 stays
      // blocked, since tapping it would replace 4.
      if (missing.length === 1 && ids.length > 1) blocked.add(missing[0])
    }
  }
  for (const group of sheet.attr_group) {
    for (const value of group.attr_list) value.attr_num_0 = blocked.has(String(value.attr_id))
  }
}
