/*
 * Describes help records; questions come without answer text, answers without an id.
 */
import type { Id } from './id'

export interface NamedEntry {
  id: Id
  name: string
}

export interface HelpQuestion {
  id: Id
  title: string
}

export interface HelpAnswer {
  title: string
  /** HTML */
  answer: string
}
