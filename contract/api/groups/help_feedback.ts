/*
 * Names the calls for help questions and for feedback, the first under `help-question` and the
 * second under `help-feedback`; `add` and `check_sensitive_word` give no type argument, so their
 * reply type is left to `api`'s declaration.
 */
import type { HelpAnswer, HelpQuestion, NamedEntry } from '../../records/help'
import type { Bases } from '../endpoint'

export const help_feedback = ({ api }: Bases) => ({
  cat_list: api<NamedEntry[]>('HelpFeedback/help-question/cat-list'),
  detail: api<HelpAnswer>('HelpFeedback/help-question/detail'),
  cat_question: api<HelpQuestion[]>('HelpFeedback/help-question/cat-question'),
  add: api('HelpFeedback/help-feedback/add'),
  tag_list: api<NamedEntry[]>('HelpFeedback/help-feedback/tag-list'),
  check_sensitive_word: api('HelpFeedback/help-feedback/check-sensitive-word'),
})
