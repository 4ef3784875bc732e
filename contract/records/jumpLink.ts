/** A link that the shop has configured: menus, banners, tab entries, the start picture. */
export interface JumpLink {
  url?: string
  /** The link's label. "小程序" marks a mini program, "火山云直播" a cloud live room. */
  page_name?: string
  openType?: string
  open_type?: string
  appId?: string
  path?: string
  /** 1 when the server knows the target that fits the logged-in user. */
  qd_customer?: number | string
}

/** One entry of the bottom tab bar. */
export interface NavEntry extends JumpLink {
  url: string
  text: string
  icon: string
  active_icon: string
  color: string
  active_color: string
}
