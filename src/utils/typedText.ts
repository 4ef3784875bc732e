import { cutText } from './cutText'

/** What a field keeps once these words are out: whatever was typed after them. */
export const withoutSent = (text: string, sent: string) => (text.startsWith(sent) ? text.slice(sent.length) : text)

/** What a field holds after typing: a full one stays as it is, and a pasted text is cut to the room there is. */
export function fitTyped(typed: string, before: string, limit = Infinity) {
  if (typed.length <= limit) return typed
  return before.length === limit ? before : cutText(typed, limit)
}
