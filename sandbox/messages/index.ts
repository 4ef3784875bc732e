import type { MessageCentre } from '../../contract/records/messages'
import { api } from '../api'
import type { Domain } from '../domains'
import { interactionsOf } from '../health/interactions'
import { pageOf } from '../paging'
import { guarded, serve, whole, type UserCall } from '../serve'
import { mailboxOf, unreadInteractions, unreadOf } from './mailbox'
import { timeText } from './timeText'

const PAGE = 10
const EVERYTHING = 0
const INTERACTIONS = 2

const mailbox = ({ world, user }: UserCall) => mailboxOf(world, user.id)

function overview(call: UserCall): MessageCentre {
  const { service, chats, system, unread } = mailbox(call)
  const [message] = system
  const [interaction] = interactionsOf(call.world, call.user.id)
  const told = (time: number) => timeText(time, call.now)
  return {
    qiyu: service,
    chat: chats.map(({ time, ...chat }) => ({ ...chat, add_time: told(time) })),
    records: message
      ? {
          id: message.id,
          title: message.title,
          content: message.content,
          add_time_format: told(message.time),
          no_read_count: unread.system,
        }
      : {},
    mutual: interaction
      ? {
          message_type: interaction.message_type,
          user_name: interaction.user_name,
          add_time_format: told(interaction.time),
          no_read_count: unreadInteractions(call.world, call.user.id),
        }
      : {},
    no_read_count: unreadOf(call.world, call.user.id),
  }
}

export const messages: Domain = {
  routes: [
    guarded(api.message.group_history_chat, (call) => whole({ code: 0, data: null, ...overview(call) })),
    serve(api.message.user_messages_num, ({ world, user }) =>
      whole({ code: 0, data: null, total_num: user ? unreadOf(world, user.id) : 0 }),
    ),
    guarded(api.message.user_message_read, (call) => {
      const box = mailbox(call)
      const { service, chats, unread } = box
      const type = call.query.number('type')
      if (type === EVERYTHING || type === INTERACTIONS) box.interactionsRead = call.now
      if (type === EVERYTHING) {
        unread.system = 0
        for (const chat of [service, ...chats]) chat.no_read_count = 0
      }
      return whole({ code: 0, data: null, message: '已全部标记为已读' })
    }),
    guarded(api.message.user_messages_read, (call) => {
      const { chats, unread } = mailbox(call)
      const chat = chats.find(({ group_id }) => group_id === call.body.number('group_id'))
      if (call.body.number('type') === 2) unread.system = 0
      else if (chat) chat.no_read_count = 0
      return null
    }),
    guarded(api.message.system_message_list, (call) => {
      const { system } = mailbox(call)
      const { list } = pageOf(system, call.body, PAGE)
      const rows = list.map(({ id: _id, time, ...message }) => ({
        ...message,
        add_time_format: timeText(time, call.now),
      }))
      return { list: rows, row_count: system.length }
    }),
    guarded(api.message.interact_message_list, (call) => {
      const interactions = interactionsOf(call.world, call.user.id)
      const { list } = pageOf(interactions, call.query, call.query.number('pageSize', PAGE), 'current')
      const data = list.map(({ time, ...row }) => ({ ...row, add_time_format: timeText(time, call.now) }))
      return { data, total: interactions.length }
    }),
  ],
}
