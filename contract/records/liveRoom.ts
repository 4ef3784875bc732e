export interface LiveRoom {
  id: number
  live_broadcast_name: string
  live_broadcast_pic: string
  /** Of the picture, in pixels. */
  width: number
  height: number
  /** How many people are watching. */
  live_broadcast_hot: number
  live_broadcast_label: string[]
  /** Whoever is on. */
  logo: string
  /** The room's web page, which needs a login. */
  button_link: string
}
