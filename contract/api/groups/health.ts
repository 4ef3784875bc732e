/*
 * Names the client addresses, all under health/, for works and their authors, comments, topics and
 * the drug lookup. Lists mostly come as a RowPage of one record type, single records often inside
 * Wrapped, and actions tend to answer with null, which leaves `code` as the sign of success. Keys
 * and paths do not always match: comment_delete leads to health/delete, article_new_list to
 * health/article-latest-list, and get_topic_title to health/topic-info.
 */
import type { AuthorProfile, AuthorSuccess, Interests, ListedAuthor } from '../../records/author'
import type { CommentRecord } from '../../records/comment'
import type { DrugCategory, DrugRecord, DrugSearch, ListedDrug, SearchedWord } from '../../records/drug'
import type { RowPage, Wrapped } from '../../records/rowPage'
import type { HealthTopic } from '../../records/search'
import type { AttentionType, HealthBanner, HealthNav, TopicWork, UploadedFile, WorkDetail, WorkForm, WorkRecord } from '../../records/work'
import type { Bases } from '../endpoint'

/**
 * The page type shared by the lists of WorkRecord rows; article_square_list and topic_detail hold
 * other rows and so spell out their own RowPage.
 */
type Works = RowPage<WorkRecord>

/**
 * The attention type stands in two places: get_user_attention_type has it in `data`, set_attention
 * beside a null `data`. set_topic likewise gives its id and title beside `data`.
 * article_attention_list adds have_attention to the usual page, as a number, and the switches
 * statement_is_open and is_open are numbers as well, so do not compare them with true. comment and
 * comment_reply answer with the same CommentRecord that the comment lists hold. upload_file gives
 * an array, so even one file has to be taken out of it.
 */
export const health = ({ client }: Bases) => ({
  health_ios_switch: client<{ statement_is_open: number }>('health/health-ios-switch'),
  get_user_attention_type: client<{ type: AttentionType }>('health/get-user-attention-type'),
  set_attention: client<null, { type: AttentionType }>('health/set-attention'),
  get_user_info: client<AuthorProfile>('health/get-user-info'),
  get_user_hobby: client<Interests>('health/get-user-hobby'),
  upload_background: client<null>('health/upload-background'),
  set_hobby: client<null>('health/set-hobby'),
  edit_user_info: client<null>('health/edit-user-info'),
  user_article_ref_list: client<Works>('health/user-article-ref-list'),
  user_article_list: client<Works>('health/user-article-list'),
  user_attention_fans_list: client<RowPage<ListedAuthor>>('health/user-attention-fans-list'),
  nav_article: client<Works>('health/nav-article'),
  article_detail: client<Wrapped<WorkDetail>>('health/article-detail'),
  article_like_switch: client<null>('health/article-like-switch'),
  article_collect_switch: client<null>('health/article-collect-switch'),
  get_nav: client<HealthNav[]>('health/get-nav'),
  article_search_list: client<Works>('health/article-search-list'),
  article_special_area: client<Works>('health/article-special-area'),
  article_attention_list: client<Works & { have_attention: number }>('health/article-attention-list'),
  comment: client<CommentRecord>('health/comment'),
  comment_reply: client<CommentRecord>('health/comment-reply'),
  comment_list: client<RowPage<CommentRecord>>('health/comment-list'),
  comment_like_switch: client<null>('health/comment-like-switch'),
  comment_reply_list: client<RowPage<CommentRecord>>('health/comment-reply-list'),
  get_image_color: client<{ r: number; g: number; b: number }>('health/get-image-color'),
  works_info: client<WorkForm>('health/works-info'),
  del_works: client<null>('health/del-works'),
  drafts_list: client<Works>('health/drafts-list'),
  upload_file: client<UploadedFile[]>('health/upload-file'),
  save_works: client<null>('health/save-works'),
  set_topic: client<null, { id: number; title: string }>('health/set-topic'),
  article_square_list: client<RowPage<WorkDetail>>('health/article-square-list'),
  topic_detail: client<RowPage<TopicWork>>('health/topic-detail'),
  topic_talk: client<HealthTopic[]>('health/topic-talk'),
  topic_list: client<RowPage<HealthTopic>>('health/topic-list'),
  edit_works_privacy: client<null>('health/edit-works-privacy'),
  share: client<null>('health/share'),
  drug_show_switch: client<{ is_open: number }>('health/drug-show-switch'),
  category_list: client<{ id: number; name: string }[]>('health/category-list'),
  category_drug: client<Wrapped<DrugCategory>>('health/category-drug'),
  drug_history: client<SearchedWord[]>('health/drug-history'),
  drug_del_history: client<null>('health/drug-del-history'),
  drug_hot_history: client<SearchedWord[]>('health/drug-hot-history'),
  drug_search: client<DrugSearch>('health/drug-search'),
  drug_detail: client<Wrapped<DrugRecord>>('health/drug-detail'),
  more_drugs: client<RowPage<ListedDrug>>('health/more-drugs'),
  get_give_collect: client<AuthorSuccess>('health/get-give-collect'),
  comment_delete: client<null>('health/delete'),
  article_new_list: client<Works>('health/article-latest-list'),
  get_banner: client<HealthBanner[]>('health/banner-list'),
  get_topic_title: client<Wrapped<{ title: string }>>('health/topic-info'),
  get_nav_title: client<Wrapped<{ name: string }>>('health/nav-detail'),
})
