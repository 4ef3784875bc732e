import type { Amount } from './goods'
import type { Hobby } from './hobby'
import type { AttentionType } from './work'

/** 1 = hidden from others, 2 = shown */
type Hidden = 1 | 2

/** The lists of an author's home that he may hide. */
export interface HiddenLists {
  is_hide_health_works: Hidden
  is_hide_health_collection: Hidden
  is_hide_health_give: Hidden
}

export interface AuthorProfile extends HiddenLists {
  nickname: string
  avatar_url: string
  authentication_logo: string
  authentication_name: string[]
  all_authentication_label: string[]
  /** What the author says of himself: plain text, maybe of several lines. */
  health_center_desc: string
  /** A small mark behind it, for the author alone. */
  edit_icon: string
  health_background_url: string
  attention_count: Amount
  fans_count: Amount
  collection_give_count: Amount
  drafts_count: number
}

/** Somebody in a list of fans or of followed authors. */
export interface ListedAuthor {
  user_id: number
  nickname: string
  avatar_url: string
  health_center_desc: string
  /** How the reader stands to him. */
  attention_type: AttentionType
  is_robot: 0 | 1
}

export interface AuthorSuccess {
  works_num: Amount
  give_num: Amount
  collect_num: Amount
}

export interface Interests {
  user_hobby: Hobby[]
  recommend_hobby: Hobby[]
}
