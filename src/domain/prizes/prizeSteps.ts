/*
 * Works out what a won prize offers: the step its winner can take, a mark once it is spent or
 * expired, and the line with its date. Coupons are judged by their own record in
 * `user_coupon_info`, other prizes by the flags and dates on the prize itself. Types are turned
 * into numbers before they are compared, so textual ones match as well.
 */
import { PrizeType, type WinningRecord } from '@contract/records/prize'
import { isSet } from '@/utils/flags'

const { Coupon, Goods, Plain, Cash, Balance, VirtualCard } = PrizeType
const [UNUSED, USED] = [0, 1]

export type PrizeAct = 'use' | 'express' | 'exchange' | 'service'

/** What can be done with a prize, or without an `act` why nothing can. */
interface PrizeStep {
  text: string
  act?: PrizeAct
}

const usedUp = { text: '已使用' }
const expired = { text: '已过期' }

function couponStep({ status }: WinningRecord['user_coupon_info']): PrizeStep {
  if (Number(status) === UNUSED) return { text: '去使用', act: 'use' }
  // Any status other than 0 and 1 counts as expired, and so does a missing one, which becomes NaN.
  return Number(status) === USED ? usedUp : expired
}

export function prizeStep(prize: WinningRecord): PrizeStep | undefined {
  const { prize_type, is_exchange, is_timeout } = prize
  const type = Number(prize_type)
  if (type === Coupon) return couponStep(prize.user_coupon_info)
  if (type === Cash) return isSet(is_exchange) ? { text: '已提现' } : { text: '去提现', act: 'use' }
  // Comes before the flags, so an exchanged prize with complete shipping data shows its parcel and
  // not merely that it was exchanged. If one of the three fields is missing, the flags decide, and
  // there exchanged wins over expired.
  if (prize.send_time && prize.express && prize.express_no) return { text: '查看物流', act: 'express' }
  if (isSet(is_exchange)) return { text: '已兑换' }
  if (isSet(is_timeout)) return expired
  if (type === Goods) return { text: '去兑换', act: 'exchange' }
  return type === VirtualCard ? { text: '联系客服', act: 'service' } : undefined
}

/** Whether a prize is spent or lost to its winner. */
export function prizeMark({ prize_type, user_coupon_info, is_exchange, is_timeout }: WinningRecord) {
  if (Number(prize_type) === Coupon) {
    const step = couponStep(user_coupon_info)
    // Compares the object itself, not its text: `couponStep` has to return the shared `usedUp`, as
    // a copy would be marked expired.
    return step.act ? undefined : step === usedUp ? 'done' : 'expired'
  }
  if (isSet(is_exchange)) return 'done'
  return isSet(is_timeout) ? 'expired' : undefined
}

export function prizeDate(prize: WinningRecord) {
  const type = Number(prize.prize_type)
  if (type === Coupon) return `有效期：${prize.user_coupon_info.end_time ?? ''}`
  if (type === Balance) return `到账时间：${prize.addtime}`
  if (type === Cash && isSet(prize.is_exchange)) return `提现时间：${prize.add_address_data_time}`
  // Cash that has been paid out has returned above, so only unpaid cash gets here. An unknown type
  // has no date line.
  return ([Goods, Plain, VirtualCard, Cash] as number[]).includes(type) ? `有效期：${prize.timeout}` : ''
}
