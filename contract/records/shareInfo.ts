/** What a shared page tells of itself. */
export interface ShareInfo {
  title: string
  sub_title: string
  pic_url: string
}
