import { cutText } from './cutText'

/** What a field keeps once these words are out: whatever was typed after them. */
export const withoutSent = (text: string, sent: string) => (text.startsWith(sent) ? text.slice(sent.length) : text)

/** What a field holds after typing: whatever was typed or pasted is cut to the room there is, and what stood behind it stays. */
export function fitTyped(typed: string, before: string, limit = Infinity) {
  if (typed.length <= limit) return typed
  const [signs, old] = [[...typed], [...before]]
  let end = signs.length
  while (end && signs[end - 1] === old.pop()) end--
  const behind = signs.slice(end).join('')
  return cutText(signs.slice(0, end).join(''), Math.max(limit - behind.length, 0)) + behind
}
