import type { Amount } from './goods'
import type { Id } from './id'
import type { JumpLink } from './jumpLink'
import type { PayoutAccount } from './prize'
import type { RecommendedItem } from './userCentre'

/** 1 not started, 3 ended; any other value running. */
export const WheelStatus = { Coming: 1, Running: 2, Ended: 3 } as const

export const TaskType = { Share: 1, Invite: 2, Order: 3, Browse: 4 } as const

/** Earns further turns. As a link record it leads to where that is done. */
export interface WheelTask extends JumpLink {
  type: number
  /** Turns for doing it once. */
  add: Amount
  /** Shares: counted today, and how many count a day. */
  progress?: Amount
  max?: Amount
  /** Orders: from which amount on. */
  full?: Amount
  page_url?: string
  /** Browsing: a page of the app with its options, and the seconds to stay there. */
  browse_url?: string
  browse_time?: Amount
}

export interface Winner {
  nickname: string
  /** The prize's. */
  name: string
  time: string
}

export interface ShareContent {
  image: string
  title: string
  sub_title: string
}

/** `mobile` is for the app; it may be empty. */
export interface ShareContents {
  mobile: ShareContent | Partial<ShareContent> | []
  default: ShareContent
}

export interface WheelActivity {
  activity_name: string
  status: number
  /** Turns left. */
  lottery_number: Amount
  /** In seconds since 1970. */
  end_time: Amount
  rule: string
  /** In the order of the slices, clockwise. */
  activity_prize: { id: Id; image: string }[]
  winning_list: Winner[]
  task: WheelTask[]
  /** 1 = the page has been browsed for long enough. */
  is_completed_browse: Amount
  /** Of browsing: 2 its turns wait to be claimed, 1 they have come, 3 the user has seen so. */
  is_confirm_complete: Amount
  share_list: ShareContents
  market_id: Id
  market_list: { list: RecommendedItem[]; row_count: Amount }
}

export interface DrawnPrize {
  id: Id
  type: Amount
  name: string
  image: string
  description: string
  /** Of a balance prize. */
  balance?: Amount
  /** Of a cash prize. */
  red_price?: Amount
}

export interface DrawResult {
  prize_info: DrawnPrize
  /** Turns left after it. */
  lottery_info: { number: Amount }
  winning_id: Id
  user_red_info: PayoutAccount
}

/** Turns that the user has earned without having been told, each as HTML or empty. */
export interface WheelNews {
  /** By shares and friends. */
  invite: string
  /** By an order. */
  with_a_gift: string
  lottery_number: Amount
}
