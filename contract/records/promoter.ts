import type { Amount } from './goods'
import type { UserCentre } from './userCentre'

/** A promoter's figures, and what he invites others with. */
export interface PromotionData {
  /** 0 for those who do not promote. */
  promoter_type: number
  wallet: NonNullable<UserCentre['distributor_wallet']>
  /** A page of the companion site, without its address. */
  link: string
  poster: string
}

export interface PromotedGoods {
  id: number
  name: string
  pic_url: string
  price: Amount
  commission: Amount
  link: string
}

/** Somebody whom the promoter has brought. */
export interface PromoterCustomer {
  nickname: string
  avatar_url: string
}

export interface PromoterCheck {
  /** 1 = the user is bound to somebody, and another's link asks before it takes him over. */
  is_pop: number
  /** Becoming a promoter would end the tie to the one named in `bind_name`. */
  is_remove: boolean
  bind_name: string
  /** He is a promoter already. */
  is_apply: boolean
}
