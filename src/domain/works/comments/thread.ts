import type { CommentRecord } from '@contract/records/comment'
import { rowsOf } from '@/domain/lists/readPage'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { waitVisibly } from '@/platform/waiting'
import { counted } from '../toldWork'

/** A comment with what is shown under it. */
export interface Thread extends CommentRecord {
  replyCommentList?: CommentRecord[]
  /** Missing while folded; 0 while only the reader's own new replies show; else how many pages have come. */
  replyCommentPage?: number
  /** A page brought nothing new, whatever the count says. */
  isExhausted?: boolean
}

/** On one page. */
export const REPLIES = 5

export const askForReplies = (comment_id: number, current: number) =>
  getData(apiTable.health.comment_reply_list, 'GET', { comment_id, current, pageSize: REPLIES })

/** The one line under a comment that unfolds or folds its replies. */
export function threadLine(thread: Thread): { text: string; act: 'more' | 'fold' } | undefined {
  const { reply_count = 0, replyCommentList: shown = [], replyCommentPage, isExhausted } = thread
  if (replyCommentPage === undefined) return Number(reply_count) === 0 ? undefined : { text: `展开${reply_count}条回复`, act: 'more' }
  if (!shown.length) return undefined
  const isWhole = isExhausted || shown.length >= Number(reply_count)
  return isWhole ? { text: '收起', act: 'fold' } : { text: '展开更多回复', act: 'more' }
}

const unfolding = new WeakSet<Thread>()

/** A page that got lost is asked for again. */
export async function unfold(thread: Thread) {
  if (unfolding.has(thread)) return
  unfolding.add(thread)
  const page = (thread.replyCommentPage ?? 0) + 1
  const reply = await waitVisibly(unlessLost(askForReplies(thread.id, page)))
  unfolding.delete(thread)
  if (reply?.code !== 0 || (page > 1 && thread.replyCommentPage === undefined)) return

  const shown = thread.replyCommentList ?? []
  const known = new Set(shown.map(({ id }) => id))
  const fresh = rowsOf(reply.data).filter(({ id }) => !known.has(id))
  thread.replyCommentList = [...shown, ...fresh]
  thread.replyCommentPage = page
  thread.isExhausted = !fresh.length
}

export function fold(thread: Thread) {
  thread.replyCommentList = []
  thread.replyCommentPage = undefined
  thread.isExhausted = false
}

export function addReply(thread: Thread, reply: CommentRecord) {
  if (!thread.replyCommentList?.length) thread.replyCommentPage = 0
  thread.replyCommentList = [reply, ...(thread.replyCommentList ?? [])]
  thread.reply_count = counted(thread.reply_count, 1)
}

/** With the last one that was loaded gone, the thread offers whatever else it has from the start. */
export function dropReply(thread: Thread, id: number) {
  thread.replyCommentList = thread.replyCommentList?.filter((reply) => reply.id !== id)
  thread.reply_count = counted(thread.reply_count, -1)
  if (!thread.replyCommentList?.length) fold(thread)
}
