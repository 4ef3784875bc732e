/*
 * Chooses and labels the rows of the user's menu, and picks the distribution page that fits the
 * user.
 */
import type { MenuEntry } from '@contract/records/userCentre'
import { storedUser } from '@/domain/session/user'
import { getStorage } from '@/platform/storage'
import { isSet } from '@/utils/flags'

export const isDistribution = ({ id }: MenuEntry) => id === 'fenxiao'

/** What a row of the menu draws, under the names that fit the user. */
export function shownEntries(entries: MenuEntry[], isDistributor: boolean) {
  // `name_1` needs three things: the distribution row, a user who is no distributor, and a text
  // that is not empty.
  return entries
    .filter(({ id }) => id !== 'quickorder')
    .map((entry) => ({ entry, label: (isDistribution(entry) && !isDistributor && entry.name_1) || entry.name }))
}

const ANYBODY = 2

export function distributionLink() {
  const shared = getStorage<{ share_condition: number | string }>('SHARE_INDEX')
  // `Number` accepts both 2 and '2'; with nothing stored the comparison is false.
  const isOpen = isSet(storedUser()?.is_distributor) || Number(shared && shared.share_condition) === ANYBODY
  return isOpen ? '/pages/share/index' : '/pages/share/apply/apply'
}
