/*
 * Gives the tabs of the balance ledger their keys and labels.
 */
import { LedgerTab } from '@contract/records/recharge'

export const ledgerTabs = [
  { key: LedgerTab.All, name: '全部' },
  { key: LedgerTab.Income, name: '收入' },
  { key: LedgerTab.Spending, name: '支出' },
]
