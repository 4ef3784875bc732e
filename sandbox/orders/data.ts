/*
 * Sample orders and the after-sale requests made about some of them. Times are given as hours
 * before the present, so the samples keep their age relative to the world's clock. After-sale
 * samples point at an order by its id and at a line by its place, which afterSales.ts resolves
 * through the order book. Ids and places therefore have to stay in step between the two lists.
 */
import type { Order } from './order'

/** How far a sample order has come; each state includes those that lead to it. */
export type SampleState = 'to-pay' | 'cancelled' | 'to-ship' | 'refund-asked' | 'refunded' | 'shipped' | 'completed'

export interface SampleOrder {
  /** Of the regular kind unless it names its promotion, with what each piece cost there, in fen. */
  promotion?: Required<Pick<Order, 'kind' | 'offer'>> & { price: number }
  id: number
  user: number
  hoursAgo: number
  state: SampleState
  goods: [id: number, variant: number, num: number][]
  store?: number
  patient?: number
  /**
   * Flags of this form are either true or left out; false is not a permitted value.
   */
  paysAtDoor?: true
  note?: string
  isPrize?: true
  inMiniProgram?: true
  /** Had for points. */
  isExchange?: true
  /** The live room that the buyer came from. */
  room?: number
  /** In fen. */
  giftCard?: number
  /**
   * In fen like the gift card. The separator sets off the yuan: 60_00 is 6000 fen, or 60 yuan.
   */
  balance?: number
}

/**
 * Gives hours, because hoursAgo is counted in them: days(2) is 48.
 */
const days = (count: number) => count * 24

/**
 * One completed order is made of each row, for a single piece of the goods. A user may have
 * several rows, as 2001 and 2005 do.
 */
const customers: [user: number, daysAgo: number, goods: number][] = [
  [2001, 70, 5001],
  [2001, 24, 3001],
  [2002, 45, 5003],
  [2003, 18, 4011],
  [2004, 12, 5002],
  [2005, 66, 5001],
  [2005, 9, 3033],
  [2006, 21, 5010],
  [2007, 40, 5001],
  [2008, 15, 4018],
]

/**
 * Ids must be unique, as the order book is a map in which a later order would replace an earlier
 * one with the same id. The rows need not be sorted by time, because ordersOf sorts by placedAt
 * and then by id.
 */
export const orderSamples: SampleOrder[] = [
  { id: 4001, user: 1001, hoursAgo: 1, state: 'to-pay', goods: [[3015, 1, 1], [3001, 1, 2]] },
  { id: 4002, user: 1001, hoursAgo: 5, state: 'to-ship', goods: [[5003, 0, 1]], giftCard: 50_00 },
  { id: 4003, user: 1001, hoursAgo: 7, state: 'to-ship', goods: [[5021, 0, 1]], store: 9000 },
  { id: 4004, user: 1001, hoursAgo: 20, state: 'refund-asked', goods: [[4024, 0, 2]] },
  { id: 4005, user: 1001, hoursAgo: 34, state: 'shipped', goods: [[4011, 1, 1], [4018, 0, 2]] },
  { id: 4006, user: 1001, hoursAgo: days(2), state: 'shipped', goods: [[3033, 0, 1], [3005, 0, 1], [1056, 0, 1]] },
  { id: 4007, user: 1001, hoursAgo: days(2), state: 'shipped', goods: [[6010, 0, 2]] },
  { id: 4008, user: 1001, hoursAgo: days(3), state: 'to-ship', goods: [[1001, 1, 2]], paysAtDoor: true },
  { id: 4009, user: 1001, hoursAgo: days(4), state: 'cancelled', goods: [[5039, 0, 1]] },
  { id: 4015, user: 1001, hoursAgo: days(5), state: 'completed', goods: [[6002, 0, 1]], inMiniProgram: true },
  { id: 4010, user: 1001, hoursAgo: days(6), state: 'refunded', goods: [[7026, 1, 1]] },
  { id: 4011, user: 1001, hoursAgo: days(8), state: 'completed', goods: [[5001, 1, 1], [5009, 0, 2]] },
  { id: 4012, user: 1001, hoursAgo: days(16), state: 'completed', goods: [[2036, 0, 1]], patient: 502 },
  { id: 4013, user: 1001, hoursAgo: days(31), state: 'completed', goods: [[4031, 0, 1], [4001, 0, 1]], balance: 60_00 },
  { id: 4014, user: 1001, hoursAgo: days(52), state: 'completed', goods: [[7021, 0, 2], [7030, 1, 1]] },
  { id: 702, user: 1001, hoursAgo: days(58), state: 'completed', goods: [[3033, 0, 1]], isPrize: true },
  { id: 4901, user: 1001, hoursAgo: 50, state: 'shipped', goods: [[6019, 0, 1]], isExchange: true },
  { id: 4902, user: 1001, hoursAgo: days(30), state: 'completed', goods: [[5033, 0, 1]], isExchange: true },
  { id: 4903, user: 1001, hoursAgo: 28, state: 'to-ship', goods: [[6002, 0, 1]], store: 9000, isExchange: true },
  { id: 4021, user: 1002, hoursAgo: 2, state: 'to-pay', goods: [[2001, 2, 2]], patient: 511 },
  { id: 4022, user: 1002, hoursAgo: 30, state: 'shipped', goods: [[2018, 1, 2], [5010, 0, 1]], patient: 511 },
  { id: 4023, user: 1002, hoursAgo: days(12), state: 'completed', goods: [[5002, 0, 1]] },
  { id: 4024, user: 1002, hoursAgo: 9, state: 'to-ship', goods: [[6018, 0, 1]] },
  // What distributors and promoters have earned comes from these.
  ...customers.map(([user, daysAgo, goods], i): SampleOrder => {
    // The id follows from the row's position: the first customer gets 4101, the tenth 4110.
    // Inserting a row in the middle shifts the ids after it, so new rows belong at the end. The
    // first row, 70 days ago, becomes 1680 hours.
    return { id: 4101 + i, user, hoursAgo: days(daysAgo), state: 'completed', goods: [[goods, 0, 1]], store: 9000 }
  }),
]

/**
 * What is left out here is filled in by afterSales.ts: the amount is taken from the line's price
 * and the photo from its variant's picture.
 */
export interface SampleAfterSale {
  id: number
  /**
   * Must be in the order book, and the line must exist in that order: both are looked up without a
   * check, so a wrong number makes the first look at any after-sale throw.
   */
  order: number
  /** The place of the goods in the order. */
  line: number
  /**
   * Counted back from the present, not from the order: order 4013 is 31 days old and request 4503
   * is 28 days old, so it was made three days after the purchase.
   */
  hoursAgo: number
  refund_type: number
  refund_status: number
  /**
   * With 1, the consent is dated to the moment of asking, which starts the ten days for sending
   * the goods back. They began six hours ago for 4504, but ran out 36 days ago for 4506.
   */
  is_agree: number
  /**
   * Once this is 1, the request can neither time out nor be withdrawn.
   */
  is_user_send: number
  reason: string
  back?: { express: string; no: string }
  exchange?: { express: string; no: string }
  refusal?: string
}

/**
 * Spread before the fields that differ, since the later value wins: 4504 keeps the status 0 but
 * has is_agree 1, and 4505 replaces only the status.
 */
const untouched = { refund_status: 0, is_agree: 0, is_user_send: 0 }
/**
 * Leaves out refund_status, so each sample that uses it has to state its own.
 */
const sentBack = { is_agree: 1, is_user_send: 1 }

/**
 * A line should have one request at most, because afterSaleOf stops at the first match. Order 4011
 * has two requests, but for different lines.
 */
export const afterSaleSamples: SampleAfterSale[] = [
  { id: 4501, order: 4011, line: 1, hoursAgo: 4, refund_type: 1, ...untouched, reason: '买多了，包装没有拆开，想退掉' },
  {
    id: 4502,
    order: 4011,
    line: 0,
    hoursAgo: days(2),
    refund_type: 2,
    refund_status: 2,
    ...sentBack,
    reason: '开机后屏幕不亮，换过电池也没有反应',
    back: { express: '禾速快运', no: 'HS7730215846' },
    exchange: { express: '云鹿快递', no: 'YL2026118830' },
  },
  {
    id: 4503,
    order: 4013,
    line: 0,
    hoursAgo: days(28),
    refund_type: 1,
    refund_status: 1,
    ...sentBack,
    reason: '送到时外包装破损',
    back: { express: '云鹿快递', no: 'YL2026090417' },
  },
  { id: 4504, order: 4005, line: 1, hoursAgo: 6, refund_type: 1, ...untouched, is_agree: 1, reason: '口味不合适，没有拆封' },
  {
    id: 4505,
    order: 4014,
    line: 0,
    hoursAgo: days(47),
    refund_type: 2,
    ...untouched,
    refund_status: 3,
    reason: '想换成别的牌子',
    refusal: '商品已拆封使用，无法更换',
  },
  { id: 4506, order: 4014, line: 1, hoursAgo: days(46), refund_type: 1, ...untouched, is_agree: 1, reason: '买多了' },
  { id: 4511, order: 4606, line: 0, hoursAgo: 30, refund_type: 1, ...untouched, is_agree: 1, reason: '买重了，还没有拆封' },
  { id: 4512, order: 4654, line: 0, hoursAgo: 12, refund_type: 2, ...untouched, reason: '收到的颜色和下单时选的不一样' },
  {
    id: 4513,
    order: 4706,
    line: 0,
    hoursAgo: 50,
    refund_type: 2,
    refund_status: 2,
    ...sentBack,
    reason: '礼盒在路上压坏了',
    back: { express: '青雁物流', no: 'QY20261224009' },
    exchange: { express: '禾速快运', no: 'HS7730299120' },
  },
]
