/*
 * Builds what the withdrawal form shows: the free amount in yuan, the ways to be paid and the
 * number its request must carry. By default withdraw reads the chosen way as a place in usualWays,
 * so this list keeps that order.
 */
import type { WithdrawInfo } from '../../contract/records/distribution'
import { PaymentCode } from '../../contract/records/payment'
import { yuan } from '../money'
import { payIcon } from '../pictures/payIcons'
import type { UserCall } from '../serve'
import { nextNo, usualWays, type Till } from './withdrawals'

export const payoutIcons = { wechat: payIcon(PaymentCode.WeChat), alipay: payIcon(PaymentCode.Alipay), bank: payIcon('bank') }

/** What somebody has to know before he takes money out. */
export const withdrawalOffer = ({ world, user }: UserCall, till: Till, free: number): WithdrawInfo => ({
  price: { price: yuan(free) },
  pay_type_list: usualWays.map(({ name, kind }) => ({ is_show: 1, icon: payoutIcons[kind], name })),
  service_content: '提现申请将在1至3个工作日内审核并打款，请核对收款账户。',
  cash_no: nextNo(world, till, user.id),
})
