/*
 * Builds the video-class endpoints, for comments, details and collecting, from the `api` that it
 * is handed.
 */
import type { VideoClass, VideoClassComment, VideoClassDetail } from '../../records/videoClass'
import type { Bases } from '../endpoint'

/**
 * Keys need not mirror paths: `get_detail` asks `internal/video-class/detail`, and
 * `video_collection_list` leaves that prefix for `user/collection-video-class`. Of the three
 * lists, that one alone declares a `page_count`.
 */
export const video_class = ({ api }: Bases) => ({
  check_invite_code: api<{ url: string }>('internal/video-class/check-invite-code'),
  comments_list: api<{ list: VideoClassComment[] }>('internal/video-class/comments-list'),
  me_comments_list: api<{ list: VideoClassComment[] }>('internal/video-class/me-comments-list'),
  add_comments: api('internal/video-class/add-comments'),
  delete_comments: api('internal/video-class/delete-comments'),
  get_detail: api<VideoClassDetail>('internal/video-class/detail'),
  class_collection: api('internal/video-class/collection'),
  video_collection_list: api<{ list: VideoClass[]; page_count: number }>('user/collection-video-class'),
})
