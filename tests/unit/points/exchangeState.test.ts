/*
 * Builds exchange orders from flags and checks the state they show and the buttons offered, once
 * in the list and once on the order's own page.
 */
import { expect, it } from 'vitest'
import { exchangeButtons, exchangeState } from '@/domain/points/exchangeState'

/**
 * The orders grow out of one another by spreading, so a changed flag here runs on into those built
 * from it.
 */
const placed = { is_pay: 0, is_send: 0, is_confirm: 0, is_comment: 0, is_offline: 1, is_up_address: 1 }
const paid = { ...placed, is_pay: 1 }
const sent = { ...paid, is_send: 1, is_up_address: 0 }
const received = { ...sent, is_confirm: 1 }
const waiting = { ...paid, is_offline: 2, is_up_address: 0 }

// List and page differ for sent orders and for those with is_offline 2: the list offers the pickup
// code, while the page leaves it out and, once is_send is 1, lets the user confirm.
it.each([
  [placed, '待支付', '修改地址 取消兑换 立即支付', '修改地址 取消兑换 立即支付'],
  [paid, '待发货', '修改地址 取消兑换', '修改地址 取消兑换'],
  [sent, '已发货', '查看物流 确认收货', '确认收货'],
  [received, '未评价', '评价晒单', '评价晒单'],
  [{ ...received, is_comment: 1 }, '已完成', '', ''],
  [waiting, '待发货', '取消兑换 核销码', '取消兑换'],
  [{ ...waiting, is_send: 1 }, '已发货', '核销码', '确认收货'],
])('an exchange tells its state and what can be done: %o', (order, state, inList, onPage) => {
  const labels = (isListed: boolean) => exchangeButtons(order, isListed).map(({ label }) => label).join(' ')
  expect(exchangeState(order).state).toBe(state)
  expect(labels(true)).toBe(inList)
  expect(labels(false)).toBe(onPage)
})
