interface Unread {
  no_read_count: number
}

/** The customer service, as the message centre lists it. */
export interface ServiceEntry extends Unread {
  /** The member of its staff who answers. */
  qiyu_id: string
  qiyu_name: string
  qiyu_image: string
  add_time: string
  content: string
}

/** A conversation with a pharmacist. */
export interface ChatGroup extends Unread {
  id: number
  group_id: number
  pharmacist_id: number
  group_name: string
  avatar_url: string
  add_time: string
  /** What was said last. */
  pharmacist_content: string
}

export interface SystemMessage {
  title: string
  content: string
  add_time_format: string
  /** Page to open, or empty. */
  pageurl: string
}

interface LatestSystemMessage extends Omit<SystemMessage, 'pageurl'>, Unread {
  id: number
  group_id?: number
}

/** 1 a comment, 2 a new follower, 3 a like, 4 a work that was collected. */
export type InteractionType = '1' | '2' | '3' | '4'

interface LatestInteraction extends Unread {
  message_type: InteractionType
  user_name: string
  add_time_format: string
}

export interface Interaction extends Omit<LatestInteraction, 'no_read_count'> {
  user_id: number
  avatar_url: string
  /** 1 for an author whom the brand runs itself. */
  is_robot: number
  article_id: number
  /** 0 for an article of pictures and text. */
  have_video: number
  cover_image: string
  /** The comment, if it is one. */
  content: string
}

/** What there is none of comes as an empty record. */
type Present<Entry> = Entry | { [Field in keyof Entry]?: undefined }

export interface MessageCentre extends Unread {
  qiyu: Present<ServiceEntry>
  chat: ChatGroup[]
  records: Present<LatestSystemMessage>
  mutual: Present<LatestInteraction>
}
