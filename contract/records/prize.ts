import type { UserCoupon } from './coupon'
import type { Amount } from './goods'

export const PrizeType = { Coupon: 1, Goods: 2, Plain: 3, Cash: 4, Balance: 5, VirtualCard: 6 } as const

/** Where cash prizes are paid out to; without a name nothing is bound yet. */
export interface PayoutAccount {
  wechat_name: string
}

type Flag = number | string

/** Something that the user has won. */
export interface WinningRecord {
  /** Also that of the order, when goods come as one. */
  id: number
  /** 1 = its goods come as an order. */
  activity_type: number
  activity_type_name: string
  prize_type: number
  prize_image: string
  prize_name: string
  prize_description: string
  /** Claimed; of cash: paid out. */
  is_exchange: Flag
  /** Expired unclaimed. */
  is_timeout: Flag
  /** Until when it can be claimed. */
  timeout: string
  addtime: string
  /** When cash was paid out. */
  add_address_data_time: string
  /** Set once goods are on their way. */
  send_time: string
  express: string
  express_no: string
  goods_id: number
  /** What a cash prize is worth. */
  exchange_red_price: Amount
  user_red_info: PayoutAccount
  /** Empty for other prizes. */
  user_coupon_info: Partial<UserCoupon>
}

/** A cash prize that is to be paid out. */
export interface CashPrize {
  red_price: Amount
  user_red_info: PayoutAccount
  is_exchange: Flag
}
