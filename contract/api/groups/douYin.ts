import type { Bases } from '../endpoint'

export const douYin = ({ client }: Bases) => ({
  live_is_open_option: client('health/live-is-open-option'),
  live_list: client('health/live-list'),
  live_is_display: client('health/live-is-display'),
  article_special_area_list: client('health/article-special-area-list'),
  searchUser: client('health/search-user'),
  recommendWorks: client('health/recommend-works'),
  attentionWorks: client('health/attention-works'),
  updateShareNum: client('health/update-share-num'),
  hotSearchTopic: client('health/hot-search-topic'),
  getRecord: client('health/get-search-record'),
  delRecord: client('health/del-search-record'),
  getRecordAll: client('health/get-search-record-all'),
  getSearchVideo: client('health/search-video'),
  getSearchArticle: client('health/search-article'),
  addRecord: client('health/add-search-record'),
  userAttentionFans: client('health/user-attention-fans-list'),
})
