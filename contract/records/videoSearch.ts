import type { HealthTopic } from './search'
import type { AttentionType } from './work'

/** What a user has looked for among films, users, articles and goods. */
export interface KeptSearch {
  id: number
  content: string
}

/** A topic beside that search: false = new. */
export interface SearchTopic extends Omit<HealthTopic, 'is_hot'> {
  is_hot: boolean
}

export interface FoundUser {
  id: number
  nickname: string
  avatar_url: string
  health_center_desc: string
  /** How the reader stands to him. */
  attention_type: AttentionType
  /** 1 = an account that the platform runs; missing for everybody else. */
  trb?: number
}
