/*
 * Sorts ledger entries into tabs by the sign of their amount; an unknown tab takes them all.
 */
import { LedgerTab } from '../../contract/records/recharge'
import type { Entry } from './ledger'

const tabs: Record<number, (entry: Entry) => boolean> = {
  [LedgerTab.Income]: ({ amount }) => amount > 0,
  [LedgerTab.Spending]: ({ amount }) => amount < 0,
}

export const isInTab = (tab: number) => tabs[tab] ?? (() => true)
