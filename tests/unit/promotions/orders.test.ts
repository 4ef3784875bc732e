/*
 * Checks the state and the permitted actions of promotion orders. Group orders go the long way: a
 * server reply is read into the common record, from which state, refund progress and actions are
 * derived. The second table feeds flags directly to allowedActions and checks the labels in the
 * lists of the three kinds.
 */
import type { GroupOrder } from '@contract/records/groupOrder'
import { expect, it } from 'vitest'
import { allowedActions } from '@/domain/orders/allowedActions'
import { revokeText } from '@/domain/orders/orderState'
import { readGroupOrder } from '@/domain/promotions/groupOrder'
import { promotionOrders } from '@/domain/promotions/orderKinds'

/**
 * A group that is complete but not yet sent; the rows change single flags of it.
 */
const complete = { status: 3, is_send: 0, is_confirm: 0, is_returnd: 0, is_cancel: 0, apply_delete: 0, offline: 1 }
const sent = { ...complete, is_send: 1 }
const names = promotionOrders.pt.pageActions

// The same flag reads differently in company: apply_delete 2 alone means a refund under way, with
// is_cancel 1 as well a refund that went through. In both cases the refund button is gone. Actions
// come in the order given here, as the comparison is exact.
it.each<[Partial<GroupOrder>, number, string, string, string[]]>([
  [{ ...complete, status: 1 }, 0, '待付款', '', ['cancel', 'pay']],
  [{ ...complete, status: 1, is_cancel: 1 }, 0, '已取消', '', []],
  [{ ...complete, status: 2 }, 0, '拼团中', '', ['invite']],
  [{ ...complete, status: 4, is_returnd: 1, is_cancel: 1, apply_delete: 2 }, 0, '拼团失败', '退款成功', []],
  [complete, 0, '待发货', '', ['refund']],
  [{ ...complete, apply_delete: 2 }, 0, '待发货', '退款申请中', []],
  [{ ...complete, apply_delete: 2, is_cancel: 1 }, 0, '待发货', '退款成功', []],
  [{ ...complete, is_returnd: 1 }, 0, '已退款', '', []],
  [sent, 0, '待收货', '', ['returnAll', 'confirm']],
  [{ ...sent, is_confirm: 1 }, 1, '已收货', '', []],
])('a group order with %o, asked back: %i', (order, is_order_refund, text, progress, actions) => {
  // is_order_refund lies with the goods in the reply and not in the order, so it has a column of
  // its own.
  const reply = { order: order as GroupOrder, goodsList: { order_refund_enable: 1, is_order_refund }, limit_time_ms: [] }
  const record = readGroupOrder(reply as never)
  expect([record.status, revokeText(record), allowedActions(record, { names })]).toEqual([text, progress, actions])
})

/**
 * Ordered but not paid.
 */
const unpaid = { pay_type: 1, is_pay: 0 }

// The kinds differ in what they offer for the same flags: an unpaid bargain has one more way to
// cancel than an unpaid miaosha order. A finished order offers nothing, unless a refund adds the
// way to its details.
it.each([
  ['miaosha', unpaid, ['取消订单', '付款']],
  ['bargain', unpaid, ['取消', '取消订单', '付款']],
  ['pt', { pay_type: 1, is_pay: 1, group_status: 2 }, ['邀请参团']],
  ['miaosha', { pay_type: 1, is_pay: 1, is_offline: 1 }, ['退款', '核销码']],
  ['miaosha', { pay_type: 1, is_pay: 1, is_send: 1, is_confirm: 1, is_comment: 1 }, []],
  ['bargain', { pay_type: 1, is_pay: 1, is_send: 1, is_confirm: 1, is_comment: 1, refund: 1 }, ['售后详情']],
] as const)('the list of %s orders offers on %o: %s', (kind, order, labels) => {
  const { listActions } = promotionOrders[kind]
  // listActions does two jobs: its keys limit which actions may be allowed at all, and its values
  // are the labels on the buttons.
  expect(allowedActions(order, { reviews: true, names: listActions }).map((name) => listActions[name])).toEqual(labels)
})
