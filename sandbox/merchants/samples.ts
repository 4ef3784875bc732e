/*
 * Sample orders and after-sale requests that give a partner shop something to show in its order
 * lists, funds and monthly figures. The orders run from the newest to the oldest and cover unpaid,
 * unsent, sent, completed, cancelled and refunded ones. Ages are counted in hours back from a
 * reference time, so the samples don't grow stale. They reach back 57 days, which gives earlier
 * months some orders too.
 */
import type { SampleAfterSale, SampleOrder } from '../orders/data'

/**
 * Turns days into the hours that hoursAgo expects: days(3) is 72.
 */
const days = (count: number) => count * 24

/** What the community has ordered of the partner shop that one of the sample users runs. */
export const partnerSamples: SampleOrder[] = [
  { id: 4801, user: 2013, hoursAgo: 14, state: 'to-pay', goods: [[4011, 1, 2], [4018, 0, 1]], note: '麻烦用牛皮纸袋装，送人的' },
  { id: 4802, user: 2016, hoursAgo: 17, state: 'to-pay', goods: [[4005, 0, 1]] },
  { id: 4803, user: 2014, hoursAgo: 19, state: 'to-ship', goods: [[4002, 1, 1]], note: '周末才有人在家' },
  { id: 4804, user: 2019, hoursAgo: 22, state: 'to-ship', goods: [[4022, 0, 2], [4035, 0, 1]] },
  { id: 4805, user: 2022, hoursAgo: 25, state: 'to-ship', goods: [[4007, 0, 1]] },
  { id: 4806, user: 2015, hoursAgo: 28, state: 'refund-asked', goods: [[4032, 1, 1]] },
  { id: 4807, user: 2013, hoursAgo: 41, state: 'shipped', goods: [[4025, 1, 1], [4015, 0, 2]] },
  { id: 4808, user: 2016, hoursAgo: days(3), state: 'shipped', goods: [[4018, 1, 3]] },
  { id: 4809, user: 2014, hoursAgo: days(5), state: 'completed', goods: [[4011, 2, 1]] },
  { id: 4810, user: 2019, hoursAgo: days(7), state: 'completed', goods: [[4035, 1, 1], [4015, 1, 1]] },
  { id: 4811, user: 2015, hoursAgo: days(8), state: 'cancelled', goods: [[4005, 1, 1]] },
  { id: 4812, user: 2022, hoursAgo: days(11), state: 'completed', goods: [[4002, 2, 1], [4028, 0, 2]] },
  { id: 4813, user: 2013, hoursAgo: days(14), state: 'refunded', goods: [[4022, 1, 1]] },
  { id: 4814, user: 2016, hoursAgo: days(18), state: 'completed', goods: [[4007, 1, 1], [4032, 0, 1]] },
  { id: 4815, user: 2014, hoursAgo: days(24), state: 'completed', goods: [[4005, 0, 1]] },
  { id: 4816, user: 2019, hoursAgo: days(31), state: 'completed', goods: [[4018, 0, 4]] },
  { id: 4817, user: 2022, hoursAgo: days(37), state: 'completed', goods: [[4011, 0, 2], [4025, 0, 1]] },
  { id: 4818, user: 2015, hoursAgo: days(46), state: 'completed', goods: [[4002, 0, 3]] },
  { id: 4819, user: 2013, hoursAgo: days(57), state: 'completed', goods: [[4035, 0, 2]] },
]

export const partnerAfterSales: SampleAfterSale[] = [
  {
    id: 4524,
    order: 4809,
    line: 0,
    hoursAgo: 30,
    refund_type: 2,
    refund_status: 0,
    is_agree: 1,
    is_user_send: 0,
    reason: '想换成小包装的，方便带去办公室',
  },
  {
    id: 4521,
    order: 4810,
    line: 0,
    hoursAgo: 20,
    refund_type: 1,
    refund_status: 0,
    is_agree: 0,
    is_user_send: 0,
    reason: '瓶盖有点漏蜜，外盒也沾湿了',
  },
  {
    id: 4522,
    order: 4812,
    line: 1,
    hoursAgo: days(6),
    refund_type: 1,
    refund_status: 1,
    is_agree: 1,
    is_user_send: 1,
    reason: '买错了规格，没有拆封',
    back: { express: '禾速快运', no: 'HS7730188204' },
  },
  {
    id: 4523,
    order: 4814,
    line: 0,
    hoursAgo: days(12),
    refund_type: 2,
    refund_status: 3,
    is_agree: 0,
    is_user_send: 0,
    reason: '想换成原味的',
  },
]
