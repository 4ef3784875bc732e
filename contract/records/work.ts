import type { Amount } from './goods'

/** How the reader stands to somebody: 1 each follows the other, 2 the reader follows, 3 only the other does, 4 neither. */
export type AttentionType = 1 | 2 | 3 | 4

/** Who may see a work: 0 everybody, 1 those who follow its author and are followed by him, 2 the author alone. */
export type Privacy = 0 | 1 | 2

/** 1 yes, 2 no */
type YesNo = 1 | 2

/** A picture work, a film or an article, as every list of the health pages names it. */
export interface WorkRecord {
  id: number
  /** 3 = by a user: `title` and `content` are plain text. 1 and 2 = an article: `content` is HTML, and lists get its beginning. */
  topic_type: number
  have_video: number
  title: string
  content: string
  cover_image: string
  /** In pixels; null while a draft has no cover. */
  cover_image_width: number | null
  cover_image_height: number | null
  addtime: string
  topic_title: string
  nav_name: string

  /** 0 = the platform itself */
  author_id: number
  author_name: string
  /** The name as films show it above their text. */
  author_name_hide: string
  /** The same name for the lists of an author's home. */
  nickname: string
  avatar_url: string
  /** Both empty for authors whom nobody has certified. */
  authentication_logo: string
  authentication_name: string
  type: AttentionType

  /** Counts from ten thousand on come as the text to show, such as "1.2万". */
  give_num: Amount
  collection_num: Amount
  comment_num: Amount
  share_num: Amount
  is_like: YesNo
  is_collect: YesNo
  /** The same as `is_like`, but 0 for no. */
  is_give: 0 | 1
  /** 1 = pinned */
  is_top: 0 | 1

  privacy: Privacy
  /** 10 approved, 30 refused. Only the author hears of a refusal. */
  status: number
  reject_reason: string
  /** Wins over `status` when it is not empty. */
  off_shelves_reason: string
}

export interface WorkDetail extends WorkRecord {
  /** The pictures, or the film alone. */
  material: { url: string }[]
  /** 1 = its author is an account that the platform runs. */
  trb: 0 | 1
  /** 0 and empty without a goods. */
  goods_id: number
  goods_name: string
}

/** The works of a topic say their id twice. */
export interface TopicWork extends WorkRecord {
  article_id: number
}

/** A work or draft as the publishing page gets it back to edit. */
export interface WorkForm {
  author_id: number
  title: string | null
  content: string | null
  have_video: number
  /** `path` goes back to the server with the form, `url` shows the picture or film. */
  material_url: { url: string; path: string }[]
  cover_image: string
  cover_image_path: string
  video_width: number
  video_height: number
  topic_id: number
  topic_name: string
  privacy: Privacy
  goods: { id: number; name: string } | null
  /** Names the newest text. Whoever saves sends it back as `former_key`, and gives his own an `edit_key`. */
  edit_key: string
}

export interface SavedWork {
  /** 1 = the work has changed elsewhere or is gone, and what was sent stands in a draft of its own. */
  is_apart: number
}

/** What the server keeps of an uploaded file. */
export interface UploadedFile {
  file_path: string
  /** The first frame of a film; empty for pictures. */
  video_first_url: string
  video_first_path: string
}

/** An entry of the strip above the works. It has an icon, a name or both. */
export interface HealthNav {
  id: number
  name: string
  nav_icon: string
  nav_icon_url: string
}

export interface HealthBanner {
  image: string
  /** "小程序" = the link leads to a mini program. */
  url_title: string
  url_link: string
  appId: string
  path: string
}
