import type { TopicCard } from './decoratedBlocks'

/** An article that the platform's editors keep under a type. */
export interface PlatformTopic extends TopicCard {
  /** 1 = among the reader's favourites */
  is_favorite: 0 | 1
}

export interface PlatformTopicDetail extends PlatformTopic {
  /** HTML */
  content: string
  addtime: string
}
