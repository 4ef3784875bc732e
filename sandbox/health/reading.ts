/*
 * Answers what readers do with a work: open it, like, collect and share it, and talk about it.
 * Each handler that starts from a work gets it through workFor, and those that start from a
 * comment go through commentFor, except for deletion, so the rules of visibility are applied
 * before anything is shown or changed. Routes under serve are open to visitors as well, while
 * guarded ones have a user. Likes, shares and comments are also reported as deeds.
 */
import { api } from '../api'
import { reportOnWork } from '../garden/deeds'
import { rowPage } from '../rowPage'
import { guarded, refuse, serve, type Call, type UserCall } from '../serve'
import { addComment, commentRecord, dropComment, findComment, repliesTo, threadsOf, type Comment } from './comments'
import { marksOf, switchMark } from './marks'
import { workDetail } from './record'
import { workFor } from './visibility'
import { isRefused } from './words'
import type { Work } from './work'

/** The short-video pages count a share before it is made, and record it afterwards. */
const COUNTED = 2

/** Whoever may not see a work may not see what is said about it either. */
function commentFor(call: Call, id: number): Comment {
  const comment = findComment(call.world, id)
  // Called for its refusal alone; the work itself is not needed here.
  workFor(call, comment.workId)
  return comment
}

function wordsIn({ body }: Call): string {
  const content = body.text('content')
  if (!content) refuse('评论内容不能为空')
  if (isRefused(content)) refuse('评论中含有敏感词')
  return content
}

function say(call: UserCall, work: Work, threadId?: number) {
  const { world, user } = call
  // wordsIn is evaluated before addComment runs, so empty or refused words leave no comment behind
  // and no deed is reported.
  const comment = addComment(world, { workId: work.id, userId: user.id, content: wordsIn(call), threadId })
  reportOnWork(world, user.id, 'comment', work)
  return commentRecord(call, comment)
}

export const reading = [
  serve(api.health.health_ios_switch, () => ({ statement_is_open: 1 })),
  serve(api.health.article_detail, (call) => ({ data: workDetail(call, workFor(call, call.query.number('id'))) })),
  serve(api.default.check_article, (call) => {
    // The answer carries no data: not being refused is what tells the app that the reader may open
    // the work.
    workFor(call, call.query.number('article_id'))
    return null
  }),
  guarded(api.health.article_like_switch, (call) => {
    const { world, user, query } = call
    const work = workFor(call, query.number('article_id'))
    switchMark(world, 'likes', work.id, user.id)
    // Looks at the state after the switch, so giving a like is reported and taking it back is not.
    if (marksOf(world, 'likes', work.id).has(user.id)) reportOnWork(world, user.id, 'give', work)
    return null
  }),
  guarded(api.health.article_collect_switch, (call) => {
    switchMark(call.world, 'collects', workFor(call, call.query.number('article_id')).id, call.user.id)
    return null
  }),
  serve(api.health.share, (call) => {
    const work = workFor(call, call.query.number('id'))
    if (call.query.number('type') !== COUNTED) work.before.shares++
    // A visitor's share is counted like a user's, but there is nobody to report it for.
    if (call.user) reportOnWork(call.world, call.user.id, 'share', work)
    return null
  }),

  serve(api.health.comment_list, (call) => {
    const { id } = workFor(call, call.query.number('article_id'))
    return rowPage(threadsOf(call.world, id), call.query, (comment) => commentRecord(call, comment))
  }),
  serve(api.health.comment_reply_list, (call) => {
    const replies = repliesTo(call.world, commentFor(call, call.query.number('comment_id')))
    return rowPage(replies, call.query, (reply) => commentRecord(call, reply), 5)
  }),
  guarded(api.health.comment, (call) => {
    const work = workFor(call, call.body.number('article_id'))
    return say(call, work)
  }),
  guarded(api.health.comment_reply, (call) => {
    // A comment that opens a thread has no threadId, so its own id is taken. Replying to comment
    // 12 in thread 7 stays in thread 7, which keeps threads one level deep.
    const { id, workId, threadId = id } = commentFor(call, call.body.number('reply_comment_id'))
    return say(call, workFor(call, workId), threadId)
  }),
  guarded(api.health.comment_like_switch, (call) => {
    const { fans } = commentFor(call, call.query.number('comment_id'))
    if (!fans.delete(call.user.id)) fans.add(call.user.id)
    return null
  }),
  guarded(api.health.comment_delete, ({ world, user, query }) => {
    // Does without commentFor, so that a user can still remove his own words from a work that he
    // may no longer see.
    const comment = findComment(world, query.number('id'))
    if (comment.userId !== user.id) refuse('只能删除自己的评论')
    dropComment(world, comment)
    return null
  }),
]
