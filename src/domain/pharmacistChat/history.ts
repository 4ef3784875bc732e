import type { ChatMessage } from './message'

export const PAGE = 20
/** In seconds: so much later, a message tells its time again. */
const PAUSE = 120

const notices = [2, 3, 4, 7]
const talk = [1, 5, 6, 8, 9]
const beforeNotice = [1, 2, 5, 6, 8, 9]

/** Whoever comes in sees only what has happened since the last notice; `messages` is a page, the oldest first. */
export function firstView(messages: ChatMessage[]): ChatMessage[] {
  const [older, newest] = messages.slice(-2)
  if (!older || !newest) return messages
  if (talk.includes(newest.chat_type) && notices.includes(older.chat_type)) return [newest]
  if (notices.includes(newest.chat_type) && beforeNotice.includes(older.chat_type)) return []
  return messages
}

/** Messages that follow each other quickly share the first one's time. `anchor`: when, in seconds, the one before them was said. */
export function labelTimes(messages: ChatMessage[], anchor?: number) {
  for (const message of messages) {
    const { addtime, add_time = '' } = message
    if (addtime === undefined) continue
    const isLater = anchor === undefined || addtime - anchor > PAUSE
    message.label = isLater ? add_time : ''
    if (isLater) anchor = addtime
  }
}
