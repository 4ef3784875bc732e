/*
 * Sorts a message into a plain notice, the pharmacist's side or the user's side, and picks the
 * text or pictures to draw there. The pharmacist's content is looked at first, so it wins if both
 * are filled.
 */
import { ChatKind } from '@contract/records/pharmacistChat'
import type { ChatLine } from '@/domain/chat/chatLine'
import { storedUser } from '@/domain/session/user'
import { settings } from '@/settings'
import { isFromUser, type ChatMessage } from './message'

const { Text, Goods, Pictures, Order, SelfTest } = ChatKind
const notices = [2, 3, 4, 10]
const spoken: number[] = [Text, Goods, Pictures]
/**
 * Orders and self-tests are drawn on the user's side but not on the pharmacist's.
 */
const shown: number[] = [...spoken, Order, SelfTest]

const inWords = (kind: number, content: unknown) => (kind === Text && typeof content === 'string' ? content : undefined)
const inPictures = (kind: number, content: unknown) => (kind === Pictures ? (content as string[]) : undefined)

/** What every conversation draws of a message; its cards are the page's own. */
export function lineOf(message: ChatMessage): ChatLine {
  const { chat_type, message_data, label, user_content, pharmacist_content, pharmacist } = message
  const isNotice = notices.includes(chat_type)
  // `message_data` goes before the user's text, which serves as a notice for the listed kinds
  // alone.
  const line: ChatLine = {
    notice: message_data || (isNotice && typeof user_content === 'string' ? user_content : ''),
    time: chat_type === Text ? label : '',
  }
  if (pharmacist_content?.length && spoken.includes(chat_type)) {
    const text = inWords(chat_type, pharmacist_content)
    const pictures = inPictures(chat_type, pharmacist_content)
    return { ...line, from: 'them', name: pharmacist?.name, avatar: pharmacist?.avatar_url, text, pictures }
  }
  if (!isFromUser(message) || !shown.includes(chat_type)) return line
  const text = inWords(chat_type, user_content)
  // Goods, orders and self-tests get a side and an avatar here, but neither text nor pictures.
  return { ...line, from: 'me', avatar: storedUser()?.avatar_url || settings.userPicture, text, pictures: inPictures(chat_type, user_content) }
}
