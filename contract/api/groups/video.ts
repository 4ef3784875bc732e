/*
 * Builds the short-video group of endpoints by handing each path to the `api` it receives from
 * `Bases`.
 */
import type { LiveGoods } from '../../records/anchor'
import type { VideoDetail, VideoPage } from '../../records/listedVideo'
import type { Bases } from '../endpoint'

/**
 * Type arguments vanish at run time, so one that doesn't fit the reply still compiles; `api<null>`
 * marks the two collection calls as carrying no data.
 */
export const video = ({ api }: Bases) => ({
  list: api<VideoPage>('video/short-video/list'),
  mch_follow: api('video/short-video/mch-follow'),
  details: api<VideoDetail>('video/short-video/details'),
  collection: api<null>('video/short-video/collection'),
  cancel_collection: api<null>('video/short-video/cancel-collection'),
  forward: api('video/short-video/forward'),
  comment_list: api<VideoPage>('video/short-video/comment-list'),
  comment: api('video/short-video/comment'),
  video_goods: api<LiveGoods[]>('video/short-video/video-goods'),
})
