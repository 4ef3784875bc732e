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
  invitation?: { is_new: number } | null
}
