import type { InvitedBy } from './invitation'

/** The logged-in user, as login and user centre answer it and the app keeps it. */
export interface UserInfo {
  id: number
  nickname: string
  avatar_url: string
  /** The bound mobile number. */
  binding: string
  access_token: string
  /** 1 for a user who has just been created. */
  is_new: number
  is_switch_hobby?: number
  is_hobby?: number
  is_choice_hobby?: number
  /** 1 for a promoter. */
  is_distributor?: number
  /** Of a login that began on a shared link. */
  invitation?: InvitedBy | null
}

/** The user as he describes himself. */
export interface UserProfile extends UserInfo {
  /** 1 man, 2 woman, 3 or 0 not told */
  gender: number
  /** Such as 1992-05-21, or empty. */
  birthday: string
}

/** Whether the app may recommend things that fit the user. */
export interface Recommendation {
  /** What that means, as HTML. */
  content: string
  individuation_recommend: '1' | '2'
}
