/*
 * Checks that unread counts agree wherever they are reported, and that reading clears them for one
 * user only. Each step marks something as read and then asks for the totals again through
 * `unread`.
 */
import { api } from '@sandbox/api'
import { addUser } from '@sandbox/users/user'
import { expect, test } from 'vitest'
import { shopper } from './shopper'

const { group_history_chat, user_message_read, user_messages_num, user_messages_read } = api.message

test('read marks go one by one or all at once, for their reader only', async () => {
  const me = shopper(1001)
  // Compares the sum over the entries, the total beside them and the separate counter before it
  // returns. An entry without a count, such as the empty `mutual` of a new user, adds 0.
  const unread = async () => {
    const { qiyu, chat, records, mutual, no_read_count } = await me.get(group_history_chat)
    const counts = [qiyu, ...chat, records, mutual].map((entry) => entry.no_read_count ?? 0)
    expect(no_read_count).toBe(counts.reduce((sum, count) => sum + count))
    expect((await me.get(user_messages_num)).total_num).toBe(no_read_count)
    return no_read_count
  }
  const atFirst = await unread()
  const { chat, records, mutual } = await me.get(group_history_chat)
  await me.post(user_messages_read, { type: 1, pharmacist_id: chat[0]!.pharmacist_id, group_id: chat[0]!.group_id })
  expect(await unread()).toBe(atFirst - chat[0]!.no_read_count)
  // These two calls together clear `records` and `mutual`.
  await me.post(user_messages_read, { type: 2, id: records.id, group_id: 0 })
  await me.get(user_message_read, { type: 2 })
  expect(await unread()).toBe(atFirst - chat[0]!.no_read_count - records.no_read_count! - mutual.no_read_count!)

  // Relies on both sample users starting with the same number of unread messages.
  expect((await me.as(1002).get(user_messages_num)).total_num).toBe(atFirst)
  await me.as(1002).get(user_message_read, { type: 0 })
  expect((await me.as(1002).get(user_messages_num)).total_num).toBe(0)
})

test('somebody new is greeted and has no interactions yet', async () => {
  const { world, sandbox } = shopper()
  // The user must exist before somebody can act under his id, hence the second `shopper` on the
  // same sandbox.
  const { id } = addUser(world, { mobile: '13912345678' })
  const { chat, records, mutual } = await shopper(id, sandbox).get(group_history_chat)
  expect([chat, records.title, mutual]).toEqual([[], '欢迎来到霁禾健康', {}])
})
