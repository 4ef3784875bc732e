/*
 * Sample withdrawals of one distributor and one merchant, dated in days before the world begins,
 * from which the withdrawals slice makes its records.
 */
import type { Withdrawal } from './withdrawals'

type SampleWithdrawal = Omit<Withdrawal, 'at' | 'refusedAt'> & { daysAgo: number }

const alipay = (till: Withdrawal['till'], userId: number) => ({ till, userId, way: '支付宝', account: `1380000${userId}` })
/**
 * Numbers run without gaps for each till and user, because nextNo counts entries: four of user
 * 1003 make the next one distributor-1003-5.
 */
const [chen, yun] = [alipay('distributor', 1003), alipay('merchant', 2009)]

/** The newest first, each with the number that it would have got. */
export const sampleWithdrawals: SampleWithdrawal[] = [
  { ...chen, no: 'distributor-1003-4', amount: 2_00, daysAgo: 1, state: 1 },
  { ...yun, no: 'merchant-2009-3', amount: 300_00, daysAgo: 2, state: 2 },
  { ...chen, no: 'distributor-1003-3', amount: 3_00, daysAgo: 9, state: 2 },
  { ...yun, no: 'merchant-2009-2', amount: 400_00, daysAgo: 12, state: 3 },
  { ...yun, no: 'merchant-2009-1', amount: 200_00, daysAgo: 26, state: 4 },
  { ...chen, no: 'distributor-1003-2', amount: 1_00, daysAgo: 30, state: 4 },
  { ...chen, no: 'distributor-1003-1', amount: 8_00, daysAgo: 38, state: 3 },
]
