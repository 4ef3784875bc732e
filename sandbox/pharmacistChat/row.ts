/*
 * Sums up a conversation as one row, with its latest record as the preview.
 */
import type { ChatGroup } from '../../contract/records/messages'
import { ChatKind } from '../../contract/records/pharmacistChat'
import { timeText } from '../messages/timeText'
import type { Conversation } from './conversations'

/**
 * The content of these kinds is no readable text, so a label stands for it.
 */
const names: Record<number, string> = {
  [ChatKind.Goods]: '[商品]',
  [ChatKind.Pictures]: '[图片]',
  [ChatKind.Order]: '[订单]',
  [ChatKind.SelfTest]: '[健康自测]',
}

/** A conversation in the message centre. */
export function conversationRow({ groupId, pharmacist, said, unread }: Conversation, now: number): ChatGroup {
  // `said` must not be empty. For a kind without a label the preview is the first filled text of
  // the three, which for an ending is message_data.
  const { addtime, chat_type, user_content, pharmacist_content, message_data } = said.at(-1)!
  return {
    id: groupId,
    group_id: groupId,
    pharmacist_id: pharmacist.id,
    group_name: `${pharmacist.name}药师`,
    avatar_url: pharmacist.avatar_url,
    add_time: timeText(addtime * 1000, now),
    pharmacist_content: names[chat_type] ?? String(user_content || pharmacist_content || message_data),
    no_read_count: unread,
  }
}
