import type { Amount } from './goods'

/** A comment on a work, or a reply to a comment. */
export interface CommentRecord {
  id: number
  user_id: number
  user_name: string
  avatar_url: string
  /** Empty for writers whom nobody has certified. */
  authentication_logo: string
  /** 1 = an account that the platform runs. */
  is_robot: 0 | 1
  /** Plain text. */
  content: string
  addtime: string
  /** 1 = the reader likes it, 2 = not */
  like_status: 1 | 2
  like_num: Amount
  /** Of a comment only. */
  reply_count?: Amount
}
