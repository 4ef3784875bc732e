/*
 * Follows the replies under one comment as they are added, unfolded, folded and dropped. The
 * functions change the thread object itself, and `threadLine` derives the line's text from its
 * present state, so the order of the steps matters.
 */
import type { CommentRecord } from '@contract/records/comment'
import { expect, test } from 'vitest'
import { apiTable } from '@/domain/server/apiTable'
import { addReply, dropReply, fold, threadLine, unfold, type Thread } from '@/domain/works/comments/thread'
import { fakeServer } from '../fakeServer'

const said = (id: number) => ({ id, content: `${id}` }) as CommentRecord
const thread = (reply_count: number | string): Thread => ({ ...said(1), reply_count })
const page = (...ids: number[]) => ({ code: 0, data: { data: ids.map(said), last_page: 2, total: 9 } })

test('replies unfold page by page, without repeating what the reader has just said', async () => {
  const server = fakeServer()
  const own = thread(3)
  expect(threadLine(own)?.text).toBe('展开3条回复')
  addReply(own, said(20))
  expect(own).toMatchObject({ reply_count: 4, replyCommentPage: 0 })
  expect(threadLine(own)?.text).toBe('展开更多回复')

  server.lose(apiTable.health.comment_reply_list)
  // The lost request must not count as a page read, which is why page 1 is asked for twice.
  await unfold(own)
  server.answer(apiTable.health.comment_reply_list, page(11, 12, 13, 20))
  await unfold(own)
  // Reply 20 comes again with the page but keeps its one place in front. Four of four are then
  // shown, so the line offers folding although `last_page` is 2.
  expect(own.replyCommentList?.map(({ id }) => id)).toEqual([20, 11, 12, 13])
  expect(server.sent(apiTable.health.comment_reply_list).map(({ current }) => current)).toEqual(['1', '1'])
  expect(threadLine(own)?.text).toBe('收起')
  fold(own)
  expect(threadLine(own)?.text).toBe('展开4条回复')

  addReply(own, said(21))
  dropReply(own, 21)
  expect(threadLine(own)?.text).toBe('展开4条回复')
})

test('the line under a comment ends also where counts are texts or too high', async () => {
  const server = fakeServer()
  expect(threadLine(thread(0))).toBeUndefined()
  for (const many of [thread('1.2万'), thread(9)]) {
    // This one answer serves both unfolds. The count is never reached with reply 11 alone, so it
    // is the second page, equal to `last_page`, that ends the line.
    server.answer(apiTable.health.comment_reply_list, page(11))
    await unfold(many)
    expect(threadLine(many)?.text).toBe('展开更多回复')
    await unfold(many)
    expect(threadLine(many)?.text).toBe('收起')
  }
})
