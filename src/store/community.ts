import type { Amount } from '@contract/records/goods'
import type { AttentionType } from '@contract/records/work'
import { createFacts } from './facts'

/** Whether the reader has marked a work, and how many have. */
export interface Mark {
  isOn?: boolean
  count?: Amount
}

/** One truth for every card and page, by the work's id. */
export const likes = createFacts<Mark>()
export const collects = createFacts<Mark>()
export const comments = createFacts<{ count?: Amount }>()

/** How the reader stands to authors, by their user id. */
export const relations = createFacts<{ type?: AttentionType }>()
