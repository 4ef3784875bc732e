import type { Bases } from '../endpoint'

export const message = ({ api, client }: Bases) => ({
  group_history_chat: client('message/group-history-chat'),
  user_message_read: client('message/user-message-read'),
  user_messages_read: api('chat/pharmacist-ask/user-messages-read'),
  user_messages_num: client('message/user-message-num'),
  system_message_list: api('chat/pharmacist-ask/records-list'),
  interact_message_list: client('message/mutaul-message-list'),
})
