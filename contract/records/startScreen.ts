import type { JumpLink } from './jumpLink'

/** What the app shows before its first tab. The link belongs to the start picture. */
export interface StartScreen extends Pick<JumpLink, 'url' | 'page_name' | 'appId' | 'path'> {
  /** Address of the picture; empty when there is none. */
  start_img: string
  guide_imgs: string[]
  /** 1 invites the user to swipe up to the picture's link. */
  interactivity_type: number
}
