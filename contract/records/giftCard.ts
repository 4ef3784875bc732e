import type { Amount } from './goods'
import type { Id } from './id'
import type { JumpLink } from './jumpLink'

/** What a list of cards is asked for, and what an activated card turns out to be. */
export const CardKind = { PickUp: 1, Gift: 2 } as const

export const CardUse = { Open: 0, Exchanged: 1, Expired: 2 } as const

/** An activated card. Gift cards add to a balance, pick-up cards are exchanged for goods of their library. */
export interface CardSecretRecord {
  card_secret: string
  activate_time: string
  library_id?: Id
  use_type?: number | string
  use_desc?: string
  /** 2 = good until `end_time`, else for good. */
  period_validity?: number | string
  end_time?: string
  /** What an exchanged card has become. */
  order_id?: Id
  /** 1 = no card, but an amount given to the user. */
  recharge_type?: number | string
  amount?: Amount
  /** Where this card is best spent. */
  redirect_data?: JumpLink | null
}

export interface CardWallet {
  gift_card_amount: Amount
  list: CardSecretRecord[]
  page_count: number
}

export interface ActivatedCard {
  type: number | string
  library_id: Id
  card_secret: string
  amount?: Amount
  redirect_data?: JumpLink | null
}

/** What a pick-up card can be exchanged for. */
export interface ExchangeGoods {
  goods_id: number
  cover_pic: string
  name: string
  subtitle: string
  /** For information only. */
  price: Amount
  /** 1 when the buyer pays the postage. */
  is_have_postage: number | string
}
