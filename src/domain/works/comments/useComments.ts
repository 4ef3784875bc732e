/*
 * Loads, posts, likes and deletes the comments of one work for the component scope that calls it.
 * The pager holds the top-level rows, and replies hang on those same row objects, so changes made
 * in place reach the list. As requests can be lost, sending, liking and deleting each have a way
 * to look at the server's lists before acting again or giving up. Changes in the number of
 * comments are passed on to the work itself, by counting or by looking at it again.
 */
import type { Reply } from '@contract/api/endpoint'
import type { CommentRecord } from '@contract/records/comment'
import { onScopeDispose, shallowReactive } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { rowsOf } from '@/domain/lists/readPage'
import { foundIn } from '@/domain/loading/found'
import { onLogin } from '@/domain/loading/onLogin'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { askToDelete } from '@/domain/server/deletion'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin } from '@/domain/session/loginGuard'
import { lookAtWork } from '@/domain/works/askForWorks'
import { countComments, counted, type ToldWork } from '@/domain/works/toldWork'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { loginStore } from '@/store/login'
import { isSet } from '@/utils/flags'
import { isFresh } from '@/utils/isFresh'
import { oneAtATime, oneAtATimeEach } from '@/utils/oneAtATime'
import { sameId } from '@/utils/sameId'
import { withoutSent } from '@/utils/typedText'
import type { CommentHabits } from './habits'
import { addReply, askForReplies, dropReply, REPLIES, type Thread } from './thread'

const pageSize = 10
const REFUSED_WORDS = '评论中含有敏感词'

/** What is said about one work, from the opening of its sheet to the closing. */
export function useComments(work: ToldWork, habits: CommentHabits) {
  const { comment_list, comment, comment_reply, comment_like_switch, comment_delete } = apiTable.health
  let isClosed = false
  onScopeDispose(() => (isClosed = true))

  const askForPage = (current: number) => getData(comment_list, 'GET', { article_id: work.id, current, pageSize })

  const pager = createPager({
    async ask(page) {
      // Pages after the first wait here, so the sheet may close in the meantime; the check on the
      // next line therefore has to come after the wait.
      if (page > 1) await new Promise((goOn) => setTimeout(goOn, habits.nextPageAfter))
      // A promise that never settles leaves the pager's call hanging, so that a closed sheet
      // neither sends the request nor reports a failure.
      return isClosed ? new Promise<never>(() => {}) : askForPage(page)
    },
    keyOf: ({ id }) => id,
  })
  const threads = () => pager.rows as Thread[]
  void pager.restart()
  onLogin(() => void pager.refresh())

  const state = shallowReactive({
    text: '',
    /** What the text answers to; without it the text is about the work. */
    repliedTo: undefined as Thread | undefined,
  })

  /** Nobody knows whether the server has got these words. */
  let lostText = ''
  onScopeDispose(() => lostText && void lookAtWork(work.id))

  async function findPosted(content: string, thread: Thread | undefined) {
    // Rows already on show are ruled out, or an older comment of the reader's with the same words
    // would pass for the new one.
    const known = new Set((thread ? (thread.replyCommentList ?? []) : threads()).map(({ id }) => id))
    const isIt = (row: CommentRecord) =>
      sameId(row.user_id, loginStore.userId) && row.content.trim() === content.trim() && !known.has(row.id)
    const first = await answerToTap(thread ? askForReplies(thread.id, 1) : askForPage(1))
    if (first?.code !== 0) return 'unknown'
    // The latest reply is the last one.
    const lastPage = Number(foundIn(first)?.last_page)
    // Comments about the work are looked for on page 1 alone. A missing last_page gives NaN, which
    // is not above 1, so the first page serves as the last one too.
    const last = thread && lastPage > 1 ? await answerToTap(askForReplies(thread.id, lastPage)) : first
    return last?.code === 0 ? [...rowsOf(first.data), ...rowsOf(last.data)].find(isIt) : 'unknown'
  }

  /** The server may show it later only. */
  function add(posted: CommentRecord | undefined, content: string, thread: Thread | undefined) {
    // The thread is looked up again by id among the current rows. If it is no longer there, the
    // reply is not shown, but the work's count still goes up.
    const shown = thread && threads().find(({ id }) => id === thread.id)
    if (posted && shown) addReply(shown, posted)
    else if (posted && !thread) threads().unshift(posted)
    countComments(work, 1)
    state.text = withoutSent(state.text, content)
    if (!state.text && state.repliedTo === thread) state.repliedTo = undefined
  }

  /** Answers whether the words are out. */
  async function send() {
    const { text: content, repliedTo: thread } = state
    // Only unchanged words are looked for first; edited ones go out as a new comment. While the
    // search ends in 'unknown' nothing is sent, since that could post them twice.
    if (lostText && lostText === content) {
      const posted = await findPosted(content, thread)
      if (posted === 'unknown') return
      lostText = ''
      if (posted) return add(posted, content, thread)
    }
    const request = thread
      ? getData(comment_reply, 'POST', { reply_comment_id: thread.id, content })
      : getData(comment, 'POST', { article_id: work.id, content })
    const reply = await answerToTap(request)
    if (!reply) lostText = content
    if (reply?.message === REFUSED_WORDS) void showToast({ title: '评论中包含敏感词，请修改' })
    if (reply?.code !== 0) return
    // The record in the answer is preferred; the search costs one or two more requests. Not
    // finding it does not undo the success, so add runs either way.
    const posted = foundIn(reply) ?? (await findPosted(content, thread))
    add(posted === 'unknown' ? undefined : posted, content, thread)
  }
  const sendOnce = oneAtATime(send)

  const listOf = (thread?: Thread): CommentRecord[] => (thread ? (thread.replyCommentList ?? []) : threads())

  const openedAt = Date.now()
  /** By id: when the server last told whether the reader likes a comment; 0 once it may have done more than it could tell. */
  const likesToldAt = new Map<number, number>()

  /** How a comment stands now, without data once it is gone. It moves on when others write, and back when they delete. */
  async function findAgain(item: CommentRecord, thread?: Thread): Promise<Reply<CommentRecord | undefined>> {
    const place = listOf(thread).findIndex(({ id }) => id === item.id)
    // With pages of 10, place 12 gives floor(1.2) + 1 = 2, so pages 2, 3 and 1 are tried. An item
    // that is not in the list has place -1 and gives page 0, which leaves only page 1 after the
    // filter.
    const page = Math.floor(place / (thread ? REPLIES : pageSize)) + 1
    let lastPage = Infinity
    for (const number of [page, page + 1, page - 1].filter((number) => number > 0)) {
      // Skips the following page once an answer has shown that it lies past the end; the page
      // before is still tried.
      if (number > lastPage) continue
      const reply = await (thread ? askForReplies(thread.id, number) : askForPage(number))
      if (reply.code !== 0) return { ...reply, data: undefined }
      lastPage = Number(foundIn(reply)?.last_page ?? 1)
      const data = rowsOf(reply.data).find(({ id }) => id === item.id)
      if (data) return { ...reply, data }
    }
    return { code: 0, data: undefined }
  }

  /** Answers whether the server has told how things stand. */
  async function lookAt(item: CommentRecord, thread?: Thread) {
    const reply = await unlessLost(findAgain(item, thread))
    if (reply?.code !== 0) return false
    const { data: now } = reply
    // Written into the row itself, so that the list shows it and the like that follows compares
    // against current values.
    if (now) Object.assign(item, { like_status: now.like_status, like_num: now.like_num })
    likesToldAt.set(item.id, Date.now())
    return true
  }

  const like = oneAtATimeEach(async (id: number, item: CommentRecord, thread?: Thread) => {
    // Fixed before the look, because the look may change like_status. If the server already has
    // what the reader wants, the request is not sent: it names only the comment, not the state
    // wanted.
    const wanted = isSet(item.like_status) ? 2 : 1
    // The ?? matters: a stored 0 must stay 0 and not fall back to the time of opening, as only a
    // missing entry may.
    if (!isFresh(likesToldAt.get(id) ?? openedAt) && !(await waitVisibly(lookAt(item, thread)))) return
    if (Number(item.like_status) === wanted) return
    const reply = await answerToTap(getData(comment_like_switch, 'GET', { comment_id: id }))
    likesToldAt.set(id, reply ? Date.now() : 0)
    if (reply?.code !== 0) return
    item.like_num = counted(item.like_num, wanted === 1 ? 1 : -1)!
    item.like_status = wanted
  })

  /** Answers whether it is gone. */
  async function remove(item: CommentRecord, thread?: Thread) {
    const reply = await askToDelete(comment_delete, 'GET', { id: item.id }, () => findAgain(item, thread))
    if (reply?.code !== 0) return false
    if (thread) dropReply(thread, item.id)
    else {
      const place = threads().findIndex(({ id }) => id === item.id)
      if (place >= 0) threads().splice(place, 1)
    }
    // Deleting a comment takes its loaded replies along: with 3 of them the count changes by -1 -
    // 3 = -4. Replies that were never loaded are not in this sum.
    if (habits.countsItself) countComments(work, thread ? -1 : -1 - ((item as Thread).replyCommentList?.length ?? 0))
    else void lookAtWork(work.id)
    return true
  }

  return {
    pager,
    threads,
    state,
    async publish() {
      if (clickLogin() && (state.text || habits.sendsEmpty)) await sendOnce()
    },
    like: (item: CommentRecord, thread?: Thread) => (clickLogin() ? like(item.id, item, thread) : undefined),
    remove,
  }
}
