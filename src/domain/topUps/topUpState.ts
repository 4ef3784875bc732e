/*
 * Gives a top-up status, a number or a numeric string, its label and tone; a status outside the
 * table becomes '未知状态' without a tone.
 */
import type { OrderTone } from '@/domain/orders/orderCard'

/** By `recharge_status`. */
const states: { text: string; tone: OrderTone }[] = [
  { text: '待付款', tone: 'refused' },
  { text: '充值中', tone: 'going' },
  { text: '充值成功', tone: 'going' },
  { text: '充值失败', tone: 'over' },
  { text: '交易关闭', tone: 'over' },
]

export const TOP_UP_DONE = 2
export const TOP_UP_FAILED = 3

export const topUpState = (status: number | string) => states[Number(status)] ?? { text: '未知状态', tone: undefined }
