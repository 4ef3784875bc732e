import type { ListedAuthor } from '../../records/author'
import type { FeedOption } from '../../records/feedOption'
import type { LiveRoom } from '../../records/liveRoom'
import type { RowPage } from '../../records/rowPage'
import type { WorkDetail } from '../../records/work'
import type { Bases } from '../endpoint'

export const douYin = ({ client }: Bases) => ({
  live_is_open_option: client<FeedOption[]>('health/live-is-open-option'),
  live_list: client<RowPage<LiveRoom>>('health/live-list'),
  live_is_display: client<null>('health/live-is-display'),
  article_special_area_list: client('health/article-special-area-list'),
  searchUser: client('health/search-user'),
  recommendWorks: client<RowPage<WorkDetail>>('health/recommend-works'),
  attentionWorks: client<RowPage<WorkDetail>>('health/attention-works'),
  updateShareNum: client<null>('health/update-share-num'),
  hotSearchTopic: client('health/hot-search-topic'),
  getRecord: client('health/get-search-record'),
  delRecord: client('health/del-search-record'),
  getRecordAll: client('health/get-search-record-all'),
  getSearchVideo: client<RowPage<WorkDetail>>('health/search-video'),
  getSearchArticle: client('health/search-article'),
  addRecord: client('health/add-search-record'),
  userAttentionFans: client<RowPage<ListedAuthor>>('health/user-attention-fans-list'),
})
