import type { UserCoupon } from './coupon'
import type { Amount } from './goods'
import type { Id } from './id'

export const InviteStatus = { Coming: 0, Running: 1, Ended: 2 } as const

/** A step of the ladder: its reward is to be had from so many invited friends on. */
export interface InviteRung {
  id: Id
  image: string
  user_num: Amount
  /** 0, 1 or 2 */
  sort: Amount
}

export interface InviteActivity {
  title: string
  bg_img: string
  bg_color: string
  /** Both in seconds since 1970. */
  start_time: Amount
  end_time: Amount
  /** 0 = it is open, 1 = not yet */
  is_open: Amount
  status: Amount
  /** At most three, in ascending order. */
  prizes: InviteRung[]
  /** Friends who have come in this round. */
  invite_count: Amount
  /** Rungs whose reward the user has received in this round. */
  receive_prize: Id[]
  share_img: string
  share_title: string
  share_sub_title: string
  rule: string
  /** Names the user as inviter in the links that he shares, and opens nothing. Visitors have none. */
  invite_token: string
}

export interface Inviter {
  avatar_url: string
  nickname: string
  user_num: Amount
}

export interface InvitedFriend {
  avatar_url: string
  nickname: string
  invite_time: string
  /** 1 = he has his gift, 2 = the invitation has failed */
  status: Amount
}

/** Somebody who has just received a reward. */
export interface InviteNews {
  id: Id
  nickname: string
  /** What it is worth. */
  coupon: string
}

/** A coupon that was won, and where it can be spent. */
export interface InvitePrize {
  image: string
  params: Partial<UserCoupon>
}

/** What a login brings that began on a shared link; new users get a gift. */
export type InvitedBy = { is_new: boolean } & Partial<InvitePrize>
