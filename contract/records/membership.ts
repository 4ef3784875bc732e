import type { PayChannels, PayType } from './payment'

/** A paid membership on offer. */
export interface Membership {
  id: number
  name: string
  /** Speaks for it in a few words. */
  buy_prompt: string
  image: string
  /** What its members enjoy. */
  synopsis?: { pic: string; title: string }[]
  /** In yuan; empty for members who have as much already. */
  price: string
}

export interface MembershipOffer extends PayChannels {
  list: Membership[]
  pay_type_list: PayType[]
}
