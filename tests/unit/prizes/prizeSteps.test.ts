/*
 * Checks what a won prize offers next, which mark it bears and which date it shows, all worked out
 * from the fields of its record. One table covers the prize types and the order in which the
 * conditions win over each other.
 */
import type { WinningRecord } from '@contract/records/prize'
import { prizeDate, prizeMark, prizeStep } from '@/domain/prizes/prizeSteps'
import { expect, it } from 'vitest'

/**
 * The dates are single letters, so the expected text tells from which field it was taken: 'P' is
 * add_address_data_time, 'A' addtime, 'T' timeout, and 'E' the coupon's own end_time.
 */
const prize = (fields: Partial<WinningRecord>) =>
  ({ prize_type: 2, is_exchange: 0, is_timeout: 0, timeout: 'T', addtime: 'A', add_address_data_time: 'P', user_coupon_info: {}, ...fields }) as WinningRecord
const coupon = (status: number) => ({ prize_type: 1, user_coupon_info: { status, end_time: 'E' } })
const sent = { send_time: 'S', express: 'X', express_no: '1' }

// Exchanged wins over timed out: with both flags at 1 the mark is 'done', not 'expired'. The flag
// may also come as the text '1'. The two rows with an express differ only in express_no, which
// decides between a link to the tracking and a plain label.
it.each([
  [coupon(0), '去使用', 'use', undefined, '有效期：E'],
  [coupon(1), '已使用', undefined, 'done', '有效期：E'],
  [coupon(2), '已过期', undefined, 'expired', '有效期：E'],
  [{ prize_type: 4 }, '去提现', 'use', undefined, '有效期：T'],
  [{ prize_type: 4, is_exchange: '1' }, '已提现', undefined, 'done', '提现时间：P'],
  [{ ...sent, is_exchange: 1, is_timeout: 1 }, '查看物流', 'express', 'done', '有效期：T'],
  [{ ...sent, express_no: '', is_exchange: 1, is_timeout: 1 }, '已兑换', undefined, 'done', '有效期：T'],
  [{ prize_type: 6, is_timeout: 1 }, '已过期', undefined, 'expired', '有效期：T'],
  [{}, '去兑换', 'exchange', undefined, '有效期：T'],
  [{ prize_type: 6 }, '联系客服', 'service', undefined, '有效期：T'],
  [{ prize_type: 3 }, undefined, undefined, undefined, '有效期：T'],
  [{ prize_type: 5 }, undefined, undefined, undefined, '到账时间：A'],
] as const)('the next step to %o', (fields, text, act, mark, date) => {
  const won = prize(fields as Partial<WinningRecord>)
  // Some types have no next step at all, so prizeStep may give undefined.
  expect([prizeStep(won)?.text, prizeStep(won)?.act, prizeMark(won), prizeDate(won)]).toEqual([text, act, mark, date])
})
