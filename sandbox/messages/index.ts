/*
 * Serves the message centre: its summary, the unread total, the two message lists and marking
 * things as read. System messages, customer service and pharmacist chats keep unread counters,
 * whereas interactions are judged by the time they were last read. Marking as read therefore sets
 * counters to 0 for the former and stores the present time for the latter. Times leave as text
 * relative to the time of the call.
 */
import type { MessageCentre } from '../../contract/records/messages'
import { api } from '../api'
import type { Domain } from '../domain'
import { interactionsOf } from '../health/interactions'
import { pageOf } from '../paging'
import { conversationsOf } from '../pharmacistChat/conversations'
import { conversationRow } from '../pharmacistChat/row'
import { guarded, serve, whole, type UserCall } from '../serve'
import { mailboxOf, unreadInteractions, unreadOf } from './mailbox'
import { timeText } from './timeText'

const PAGE = 10
const EVERYTHING = 0
const INTERACTIONS = 2

const mailbox = ({ world, user }: UserCall) => mailboxOf(world, user.id)

function overview(call: UserCall): MessageCentre {
  const { service, system, unread } = mailbox(call)
  // Only the first entry of each list is previewed; an empty list leaves it undefined, and the
  // answer then holds an empty object.
  const [message] = system
  const [interaction] = interactionsOf(call.world, call.user.id)
  const told = (time: number) => timeText(time, call.now)
  return {
    qiyu: service,
    chat: conversationsOf(call.world, call.user.id).map((talk) => conversationRow(talk, call.now)),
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
      // The mailbox is changed in place, so this depends on mailboxOf handing out the stored
      // object and not a copy.
      const box = mailbox(call)
      const { service, unread } = box
      const type = call.query.number('type')
      // Type 2 clears the interactions alone and 0 clears everything; other types change nothing
      // yet get the same answer.
      if (type === EVERYTHING || type === INTERACTIONS) box.interactionsRead = call.now
      if (type === EVERYTHING) {
        unread.system = 0
        service.no_read_count = 0
        // Chats keep their counters in the conversations, outside the mailbox, and have to be
        // cleared one by one.
        for (const talk of conversationsOf(call.world, call.user.id)) talk.unread = 0
      }
      return whole({ code: 0, data: null, message: '已全部标记为已读' })
    }),
    guarded(api.message.user_messages_read, (call) => {
      const talk = conversationsOf(call.world, call.user.id).find(({ groupId }) => groupId === call.body.number('group_id'))
      // Here type 2 means the system messages, unlike in the route above, where it means
      // interactions. It wins over a group_id sent along with it, and an unknown group is passed
      // over silently.
      if (call.body.number('type') === 2) mailbox(call).unread.system = 0
      else if (talk) talk.unread = 0
      return null
    }),
    guarded(api.message.system_message_list, (call) => {
      const { system } = mailbox(call)
      const { list } = pageOf(system, call.body, PAGE)
      // The id is taken out so that it doesn't reach the app, and the raw time gives way to its
      // text.
      const rows = list.map(({ id: _id, time, ...message }) => ({
        ...message,
        add_time_format: timeText(time, call.now),
      }))
      // Counts all messages and not just this page, so that the app can tell whether more follow.
      return { list: rows, row_count: system.length }
    }),
    guarded(api.message.interact_message_list, (call) => {
      const interactions = interactionsOf(call.world, call.user.id)
      // Unlike the system list, this one takes its paging from the query and lets the app choose
      // the page size.
      const { list } = pageOf(interactions, call.query, call.query.number('pageSize', PAGE), 'current')
      const data = list.map(({ time, ...row }) => ({ ...row, add_time_format: timeText(time, call.now) }))
      return { data, total: interactions.length }
    }),
  ],
}
