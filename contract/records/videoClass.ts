import type { Id } from './id'

/** A talk by an expert. */
export interface VideoClass {
  id: Id
  /** 0 to come, 1 live, 2 recorded */
  video_status: number | string
  start_time: string
  /** In seconds. */
  start_time_timestamp: number | string
  video_cover_image: string
  video_name: string
  expert_avatar_url: string
  expert_name: string
  expert_title: string
  visit_count: number | string
}

export interface VideoClassDetail extends VideoClass {
  video_url: string
  /** 1 = shows the goods of the talk */
  show_video_goods: number | string
  video_goods: { id: Id; cover_pic: string; name: string; attr: string }[]
  is_favorite: number | string | boolean
  floating_ball_url: string
  floating_ball_link: string
  show_floating_ball: number | string
}

export interface VideoClassComment {
  id: Id
  is_self: number | boolean
  comments_content: string
  /** 0 = by a customer, else by one of the brand's own people */
  employee_id: Id
  user_name: string
  user_avatar_url: string
  employee_name: string
  employee_avatar_url: string
  division_name: string
  war_zone_name: string
  /** Empty until a pharmacist has answered. */
  reply_content: string
  pharmacist_name: string
  pharmacist_avatar_url: string
}
