/*
 * Lists the message calls, split between the two callers `api` and `client`.
 */
import type { Interaction, MessageCentre, SystemMessage } from '../../records/messages'
import type { Bases } from '../endpoint'

/**
 * `user_message_read` and `user_messages_read` differ by one letter but use different callers and
 * paths. Where the first type argument is null, the content is typed in the second.
 */
export const message = ({ api, client }: Bases) => ({
  group_history_chat: client<null, MessageCentre>('message/group-history-chat'),
  user_message_read: client('message/user-message-read'),
  user_messages_read: api('chat/pharmacist-ask/user-messages-read'),
  user_messages_num: client<null, { total_num: number }>('message/user-message-num'),
  system_message_list: api<{ list: SystemMessage[]; row_count: number }>('chat/pharmacist-ask/records-list'),
  interact_message_list: client<{ data: Interaction[]; total: number }>('message/mutaul-message-list'),
})
