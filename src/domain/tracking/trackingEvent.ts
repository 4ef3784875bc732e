type Id = string | number

/** What a page or block reports of itself; what it leaves out goes empty. */
export interface TrackingEvent {
  scene?: string
  title?: string
  /** 1 a page view, 4 a tap in a block, 5 a share. */
  type?: number
  mch_id?: Id
  goods_id?: Id
  goods_type?: Id
  cat_id?: Id
  order_type?: Id
  order_id?: Id
  brand_id?: Id
  article_id?: Id
  coupon_id?: Id
  face_id?: Id
  user_id?: Id
  keyword?: string
  click_name?: string
  jump_url?: string
  template_type?: Id
  user_type?: Id
  is_cart?: Id
  is_order?: Id
  is_login?: Id
  is_keyword?: Id
  is_keyword_result?: Id
  is_share_web?: Id
  share_type?: Id
}

/** The record of one page while it is looked at. */
export interface PageView extends TrackingEvent {
  join_time?: number
  /** The page's route and options, in the server's own notation. */
  web_url?: string
  special_url?: string
  source_url?: string
}

export interface LeftPage extends PageView {
  leave_time: number
  /** Whole seconds. */
  duration: number
}
