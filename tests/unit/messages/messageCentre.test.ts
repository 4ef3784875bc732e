/*
 * Drives the message centre against a fake server and records the links it opens instead of
 * navigating. Every test starts with the same successful answer to the history request, and
 * replaces it where a refusal or an ended login matters. The assertions then compare the requests
 * sent, the notice shown and the record kept.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { summaryOf } from '@/domain/messages/interactionTexts'
import { useMessageCentre } from '@/domain/messages/messageCentre'
import { apiTable } from '@/domain/server/apiTable'
import { notice } from '@/platform/notice'
import { fakeServer } from '../fakeServer'

/**
 * Vitest moves `vi.mock` above the imports, so the array its factory writes to has to be hoisted
 * as well.
 */
const opened = vi.hoisted(() => [] as string[])
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<object>()),
  navigateTo: async (link: string) => void opened.push(link),
}))

const { group_history_chat, user_message_read, user_messages_read } = apiTable.message
const chat = { id: 1, group_id: 12, pharmacist_id: 3, group_name: '许药师', no_read_count: 2 }
const told = { code: 0, qiyu: {}, chat: [chat], records: { id: 5, title: '发货' }, mutual: {}, no_read_count: 0 }

let server: ReturnType<typeof fakeServer>
beforeEach(() => {
  // Emptied in place, because the mocked `navigateTo` keeps pushing to this same array.
  opened.length = 0
  notice.value = undefined
  server = fakeServer()
  server.answer(group_history_chat, told)
})

test('before the server has told, unread messages may wait; then only if there are some', async () => {
  server.answer(user_message_read, { code: 0, message: '已读' })
  const { centre, readEverything } = useMessageCentre()
  await readEverything()
  expect([server.sent(user_message_read).length, notice.value?.title]).toEqual([1, '已读'])
  await centre.load()
  // The loaded count is 0, so no second request goes out and only the notice changes.
  await readEverything()
  expect([server.sent(user_message_read).length, notice.value?.title]).toEqual([1, '暂无未读消息'])
})

test('an entry opens at once, and its read mark says which', async () => {
  const { centre, goSystemDetail, goAskDoctorDetail, goInteractDetail } = useMessageCentre()
  await centre.load()
  // With an empty `mutual` this neither opens a page nor sends a read mark.
  goInteractDetail()
  goSystemDetail()
  goAskDoctorDetail(centre.record!.chat[0]!)
  expect(opened).toEqual(['/pages/message/systemMessage/systemMessage', '/pages/askDoctor/askDoctor?group_id=12'])
  // One request comes from `load`, and one more follows for each of the two opened entries.
  await vi.waitFor(() => expect(server.sent(group_history_chat)).toHaveLength(3))
  expect(server.sent(user_messages_read)).toMatchObject([
    { type: '2', id: '5', group_id: '0' },
    { type: '1', pharmacist_id: '3', group_id: '12' },
  ])
})

test('a refusal leaves the centre as it was, the end of the login empties it', async () => {
  const { centre } = useMessageCentre()
  await centre.load()
  server.answer(group_history_chat, { code: 1 })
  await centre.load()
  expect(centre.record?.chat).toHaveLength(1)
  server.answer(group_history_chat, { code: -1 })
  await centre.load()
  expect(centre.record).toBeUndefined()
})

test.each([
  [{}, '还没有收到任何消息'],
  [{ message_type: '3', user_name: '远山' }, '远山 点赞了你的作品'],
  [{ message_type: '9', user_name: '远山' }, ''],
])('the interaction %j reads "%s"', (interaction, text) =>
  expect(summaryOf(interaction as Parameters<typeof summaryOf>[0])).toBe(text),
)
