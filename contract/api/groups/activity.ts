/*
 * Names the addresses under activity/soldier-festival-activity; only the avatar upload declares
 * its data, an object with avatar_url.
 */
import type { Bases } from '../endpoint'

export const activity = ({ api }: Bases) => ({
  upload_avatar: api<{ avatar_url: string }>('activity/soldier-festival-activity/upload-avatar'),
  sign_up: api('activity/soldier-festival-activity/sign-up'),
  sign_up_info: api('activity/soldier-festival-activity/sign-up-info'),
})
