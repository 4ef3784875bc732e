/*
 * Words comments, follows, likes and favourites in two ways: after the user's name for the message
 * centre, and without it for the list.
 */
import type { Interaction, InteractionType, MessageCentre } from '@contract/records/messages'

/**
 * The name is put directly before these, hence the space at the start.
 */
const inCentre: Record<InteractionType, string> = {
  1: ' 评论了你的作品',
  2: ' 关注了你',
  3: ' 点赞了你的作品',
  4: ' 收藏了你的作品',
}

/** Empty for what this version of the app does not know. */
export function summaryOf({ message_type, user_name }: MessageCentre['mutual']) {
  if (!message_type) return '还没有收到任何消息'
  return message_type in inCentre ? user_name + inCentre[message_type] : ''
}

const inList: Record<InteractionType, (row: Interaction) => string> = {
  1: ({ content }) => `评论了你：${content}`,
  2: () => '关注了你',
  3: () => '赞了你的作品',
  4: () => '收藏了你的作品',
}

export const interactionText = (row: Interaction) => inList[row.message_type]?.(row) ?? ''
