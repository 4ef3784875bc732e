/*
 * Checks how the flags of an order record become what a shopper sees: state texts, permitted
 * actions, cards, price rows, parcels, the payment deadline and page links. Nearly all cases are
 * tables of small flag objects spread over a common base, so a row shows just what sets it apart.
 * The functions are called directly with plain records, without a server or a page.
 */
import { describe, expect, it } from 'vitest'
import type { OrderFlags, OrderRecord, OrderRow, Parcel } from '@contract/records/order'
import { allowedActions, canAskAfterSale, canBuyLine, hasAfterSale } from '@/domain/orders/allowedActions'
import { afterSaleCard, orderCard } from '@/domain/orders/orderCard'
import { afterSaleLink, orderLink } from '@/domain/orders/orderLink'
import { giftCardShare, priceRows } from '@/domain/orders/orderPrices'
import { afterSaleText, orderStateText, revokeText } from '@/domain/orders/orderState'
import { readPhoneCoupon } from '@/domain/orders/paidOrders'
import { toParcelList } from '@/domain/orders/parcels'
import { payDeadline } from '@/domain/orders/stateHint'

const paid = { pay_type: 1, is_pay: 1 }
/**
 * `is_open_pay` says whether the order can still be paid; setting it to 0 removes `pay` but leaves
 * `cancel`.
 */
const unpaid = { pay_type: 1, is_pay: 0, is_open_pay: 1 }
const onDelivery = { pay_type: 2, is_pay: 0 }

describe('an order', () => {
  // Each row holds a name, the flags, the state text, the refund text and the actions. The row
  // with flags as text matters because `'0'` is truthy in JavaScript, so a bare truth test would
  // take that order for a revoked one.
  it.each<[string, Partial<OrderRow> & OrderFlags, string, string, string[]]>([
    ['to pay', unpaid, '待付款', '', ['cancel', 'pay']],
    ['whose time to pay is over', { ...unpaid, is_open_pay: 0 }, '待付款', '', ['cancel']],
    ['cancelled before the payment', { ...unpaid, apply_delete: 1, is_revoke: 1, is_cancel: 1 }, '已取消', '取消成功', ['buyAgain']],
    ['to ship', paid, '待发货', '', ['refund']],
    ['to ship, with flags as text', { ...paid, is_pay: '1' as never, is_revoke: '0' as never }, '待发货', '', ['refund']],
    ['to pay on delivery', onDelivery, '待发货', '', ['cancel']],
    ['to pay on delivery, under way', { ...onDelivery, is_send: 1 }, '待收货', '', ['confirm']],
    ['to pick up', { ...paid, is_offline: 1 }, '待发货', '', ['refund', 'qrcode']],
    ['waiting for its refund', { ...paid, apply_delete: 1 }, '待发货', '退款申请中', ['cancelRefund']],
    ['whose refund was refused', { ...paid, apply_delete: 1, is_revoke: 2 }, '待发货', '退款申请中', ['cancelRefund']],
    ['refunded', { ...paid, apply_delete: 1, is_revoke: 1 }, '退款成功', '退款成功', ['buyAgain']],
    ['under way', { ...paid, is_send: 1, express: 'SF1' }, '待收货', '', ['express', 'confirm']],
    ['received', { ...paid, is_send: 1, is_confirm: 1 }, '已收货', '', ['buyAgain', 'review']],
    ['reviewed', { ...paid, is_send: 1, is_confirm: 1, is_comment: 1 }, '已收货', '', ['buyAgain']],
    ['exchanged for a pick-up card', { ...paid, card_type: 2 }, '待发货', '', []],
    ['with an activity price', { ...paid, is_activity_deduction: 1 }, '待发货', '', []],
    ['won on the wheel', { ...paid, order_type: 1, is_send: 1, is_confirm: 1, is_comment: 1 }, '已收货', '', []],
    ['of the mini program', { ...unpaid, types: 2 }, '待付款', '', []],
  ])('%s', (_, order, state, revoke, actions) => {
    expect([orderStateText(order), revokeText(order)]).toEqual([state, revoke])
    // The comparison fixes the order of the actions too. With `reviews` on, a received order lists
    // `review` after `buyAgain`, and `is_comment: 1` takes it away again.
    expect(allowedActions(order, { reviews: true })).toEqual(actions)
  })

  it('offers nothing but the withdrawal on an open after-sale record', () => {
    const record = { ...paid, order_refund_id: 4, refund_type: 1, refund_status: 0, is_agree: 0, is_user_send: 0 }
    expect(allowedActions(record)).toEqual(['withdraw'])
    // Once the status has left 0 the withdrawal is gone, and the actions of the paid order do not
    // come back in its place.
    expect(allowedActions({ ...record, refund_status: 1 })).toEqual([])
  })

  // The three results are: may ask for after-sale, already has one, may buy the line again. An
  // order paid on delivery can be bought again although `is_pay` is 0, and `order_type: 1` blocks
  // the after-sale even where the line itself allows it.
  it.each([
    [paid, { order_refund_enable: 1, is_order_refund: 0 }, [true, false, true]],
    [paid, { order_refund_enable: 1, is_order_refund: 1 }, [false, true, true]],
    [unpaid, { order_refund_enable: 0, is_order_refund: 0 }, [false, false, false]],
    [onDelivery, { order_refund_enable: 0, is_order_refund: 0 }, [false, false, true]],
    [{ ...paid, card_type: 3 }, { order_refund_enable: 1, is_order_refund: 0 }, [false, false, false]],
    [{ ...paid, order_type: 1 }, { order_refund_enable: 1, is_order_refund: 0 }, [false, false, true]],
  ])('offers on a line of %o with %o', (order, line, offers) => {
    expect([canAskAfterSale(order, line), hasAfterSale(order, line), canBuyLine(order)]).toEqual(offers)
  })
})

// The columns are type, status, agreed and sent. While the status is 0, the last two pick the
// text; a later status decides by itself, so type 2 with status 2 reads as shipped by the seller
// although both flags are 1.
it.each([
  [1, 0, 0, 0, '等待审核中'],
  [1, 0, 1, 0, '已同意退货，请及时发货'],
  [2, 0, 1, 1, '已发货，待平台确认'],
  [2, 2, 1, 1, '卖家已发货'],
  [2, 4, 0, 0, '已超时，自动取消售后'],
  [3, 1, 1, 0, '已退款'],
  [3, 0, 0, 0, ''],
])('after-sale type %i with status %i, agreed %i, sent %i', (refund_type, refund_status, is_agree, is_user_send, text) => {
  expect(afterSaleText({ refund_type, refund_status, is_agree, is_user_send })).toBe(text)
})

describe('the card of an order', () => {
  // The base is a paid order, so a row with only `apply_delete: 1` means a refund asked for after
  // payment. One `num` is text on purpose.
  const row = {
    ...paid,
    pay_price: '31',
    refund_price: '12.5',
    goods_list: [{ goods_name: '钙片', price: '9.5', num: '2' as never }, { goods_name: '纱布', price: 12, num: 1 }],
  } as OrderRow

  it.each([
    [unpaid, '待付款', 'waiting'],
    [paid, '待发货', 'going'],
    [{ apply_delete: 1 }, '退款申请中', 'waiting'],
    [{ apply_delete: 1, is_revoke: 1 }, '退款成功', 'over'],
  ])('with %o is %s', (flags, state, tone) => {
    // The pieces are added as numbers: `'2'` and 1 make 3, where joining them as text would give
    // 21.
    expect(orderCard({ ...row, ...flags })).toMatchObject({ state, tone, summary: '共3件商品 合计:', sum: '¥31.00' })
  })

  it.each([
    [{ refund_type: 1, refund_status: 0 }, '等待审核中', 'waiting', '退货退款：¥12.50'],
    [{ refund_type: 2, refund_status: 3 }, '已拒绝换货', 'refused', '换货'],
    [{ refund_type: 2, refund_status: 1, types: 2 }, '', 'going', '退货退款：¥12.50'],
  ])('with the after-sale record %o is %s', (flags, state, tone, sum) => {
    const card = afterSaleCard({ ...row, ...flags })
    // Summary and sum are joined, so an exchange has to carry an empty string as its sum;
    // `undefined` would show up in the text.
    expect([card.state, card.tone, card.summary + card.sum]).toEqual([state, tone, sum])
  })
})

it.each([
  [unpaid, 1800, Date.UTC(2026, 0, 9, 2, 30)],
  [paid, 1800, undefined],
  [{ ...unpaid, is_open_pay: 0 }, 1800, undefined],
  [unpaid, undefined, undefined],
])('an order with %o has %s seconds to be paid', (flags, timeout_time, deadline) => {
  // `addtime` is read as UTC+8 whatever the zone of the machine: 10:00 there is 02:00 UTC, and
  // 1800 seconds later it is 02:30. Without a timeout, or once the order is paid or closed for
  // payment, there is no deadline.
  expect(payDeadline({ ...flags, timeout_time, addtime: '2026-01-09 10:00:00' } as OrderRecord)).toBe(deadline)
})

describe('price breakdown', () => {
  const line = { total_price: '10.00' }
  const order = { ...paid, goods_list: [line], pay_price: '10.00' } as OrderRecord
  const rowsOf = (fields: object) => priceRows({ ...order, ...fields }).map(({ label, text }) => `${label}${text}`)

  // The goods total adds the reductions back to the line totals: 4.18 + 0.02 paid plus 4.18 + 0.02
  // reduced make 8.40. A balance of `'0.00'` gets no row, although that text is truthy.
  it.each([
    ['adds reductions exactly', { goods_list: [{ total_price: 4.18, full_cut_price: 4.18 }, { total_price: 0.02, full_cut_price: '0.02' }] },
      ['商品总价￥8.40', '活动减免-￥0', '满减-￥4.20', '实付款￥10.00']],
    ['hides points and reductions behind an activity', { is_activity_deduction: 1, activity_deduction: 3, integral: { forehead: 2 }, goods_list: [{ ...line, full_cut_price: 1 }] },
      ['商品总价￥11.00', '活动减免-￥3', '实付款￥10.00']],
    ['gives a prize away', { order_type: 1, pay_price: 0 },
      ['商品总价￥10.00', '活动减免-￥0', '大转盘抽奖-￥10.00', '实付款￥0']],
    ['says what has given it', { order_type: 1, pay_price: 0, plant_activity: '草药园奖励' },
      ['商品总价￥10.00', '活动减免-￥0', '草药园奖励-￥10.00', '实付款￥0']],
    ['lists what applies', { user_coupon_id: 3, coupon_sub_price: 5, discount: 9.5, express_price: '8.00', user_dedu_balance: '0.00', content: '尽快' },
      ['商品总价￥10.00', '活动减免-￥0', '优惠券优惠-￥5', '会员折扣9.5折', '运费+￥8.00', '买家留言尽快', '实付款￥10.00']],
  ])('%s', (_, fields, rows) => expect(rowsOf(fields)).toEqual(rows))

  // `pay_type: 6` with a card counts the whole price of 10.00 as paid by gift card, even with a
  // deduction of 0.00. With `pay_type: 1` only the deducted 3.00 counts, and `card_type: 0` yields
  // no text at all.
  it.each([
    [{ card_type: 0, pay_type: 6, user_dedu_present_card: '3.00' }, ''],
    [{ card_type: 1, pay_type: 6, user_dedu_present_card: '0.00' }, '( 含礼品卡余额支付￥10.00 )'],
    [{ card_type: 3, pay_type: 1, user_dedu_present_card: '3.00' }, '( 含礼品卡余额支付￥3.00 )'],
  ])('tells the share of the gift card in %o', (fields, text) => {
    expect(giftCardShare({ pay_price: '10.00', ...fields })).toBe(text)
  })
})

it('makes a list of parcels from any answer, newest steps first', () => {
  const steps = [{ detail: '揽收', datetime: '1' }, { detail: '签收', datetime: '2' }]
  const parcel = { express: '顺丰', list: steps } as Parcel
  // The spread copies only the top level, so both parcels share one array of steps.
  const supplied = { ...parcel, alibaba: 1 }
  expect(toParcelList('')).toEqual([])
  expect(toParcelList(parcel)).toEqual([parcel])
  // Only the parcel marked `alibaba` is turned round; the other keeps the order in which its steps
  // came.
  expect(toParcelList([parcel, supplied]).map(({ list }) => list[0]!.detail)).toEqual(['揽收', '签收'])
  // The turning has to work on a copy, since reversing the shared array would alter the caller's
  // record.
  expect(supplied.list[0]!.detail).toBe('揽收')
})

it.each([
  [{ is_recharge: 1 }, 4, '/pages/telBill/orderDetail?order_id=7'],
  [{ is_rights: 1 }, -1, '/pages/equityTopUp/orderDetail?order_id=7'],
  [{ order_refund_id: 5 }, 4, '/pages/orderRefundDetail/orderRefundDetail?id=5'],
  [{ order_type: 1 }, 0, '/pages/orderDetail/orderDetail?order_id=7&order_type=1'],
])('opens the page of an order with %o in tab %i', (fields, tab, link) => {
  // The kind of order decides the page. An after-sale record is opened by its `order_refund_id`,
  // the others by `order_id`.
  expect(orderLink({ order_id: 7, ...fields }, tab)).toBe(link)
})

it.each([
  [0, '/pages/checkRefundType/checkRefundType?id=70'],
  [3, '/pages/alibaba/orderRefund/orderRefund?type=1&order_id=7&order_detail_id=70'],
])('asks for the after-sale of a line where orders of type %i have it', (type, link) => {
  expect(afterSaleLink({ order_id: 7, type }, { order_detail_id: 70 })).toBe(link)
})

// Text that is cut off, empty or absent yields no id instead of an exception, and so does valid
// JSON that is no object, such as `7`.
it.each([
  ['{"id":3,"coupon_name":"5&10%"}', 3],
  ['{"coupon_name":"none"}', undefined],
  ['{"id":', undefined],
  ['7', undefined],
  ['', undefined],
  [undefined, undefined],
])('reads the coupon in %s', (text, id) => expect(readPhoneCoupon(text)?.id).toBe(id))
