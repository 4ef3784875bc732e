/** A way to choose the films of the short-video tab. The app knows each by its name. */
export interface FeedOption {
  name: string
  /** 1 = the tab opens with it. */
  is_option: number
}
