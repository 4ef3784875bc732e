/*
 * Names addresses for videos, live rooms and searches, all on the client side and under health/,
 * the same path that the `health` group uses. userAttentionFans even has the same address and
 * reply type as user_attention_fans_list there, so change both together.
 */
import type { ListedAuthor } from '../../records/author'
import type { FeedOption } from '../../records/feedOption'
import type { LiveRoom } from '../../records/liveRoom'
import type { RowPage } from '../../records/rowPage'
import type { FoundUser, KeptSearch, SearchTopic } from '../../records/videoSearch'
import type { WorkDetail, WorkRecord } from '../../records/work'
import type { Bases } from '../endpoint'

/**
 * Video lists hold WorkDetail rows, article lists WorkRecord rows, so their rows are not
 * interchangeable. getRecord answers with a page of kept searches, getRecordAll with a bare array
 * of them: code that reads one cannot read the other.
 */
export const douYin = ({ client }: Bases) => ({
  live_is_open_option: client<FeedOption[]>('health/live-is-open-option'),
  live_list: client<RowPage<LiveRoom>>('health/live-list'),
  live_is_display: client<null>('health/live-is-display'),
  article_special_area_list: client<RowPage<WorkRecord>>('health/article-special-area-list'),
  searchUser: client<RowPage<FoundUser>>('health/search-user'),
  recommendWorks: client<RowPage<WorkDetail>>('health/recommend-works'),
  attentionWorks: client<RowPage<WorkDetail>>('health/attention-works'),
  updateShareNum: client<null>('health/update-share-num'),
  hotSearchTopic: client<RowPage<SearchTopic>>('health/hot-search-topic'),
  getRecord: client<RowPage<KeptSearch>>('health/get-search-record'),
  delRecord: client<null>('health/del-search-record'),
  getRecordAll: client<KeptSearch[]>('health/get-search-record-all'),
  getSearchVideo: client<RowPage<WorkDetail>>('health/search-video'),
  getSearchArticle: client<RowPage<WorkRecord>>('health/search-article'),
  addRecord: client<null>('health/add-search-record'),
  userAttentionFans: client<RowPage<ListedAuthor>>('health/user-attention-fans-list'),
})
