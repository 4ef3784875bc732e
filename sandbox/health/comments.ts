/*
 * Keeps the comments on works in one map for each world, keyed by id, and filters that map anew
 * for each question. Comments and replies share the record and differ by threadId alone, so
 * listing, counting and deleting all turn on that field. commentRecord makes the form that goes
 * out, which depends on who asks.
 */
import type { CommentRecord } from '../../contract/records/comment'
import { timeText } from '../messages/timeText'
import { refuse, type Call } from '../serve'
import { slice, type World } from '../world'
import { countText } from './counts'
import { sampleComments } from './data/comments'
import { authorOf } from './people'
import { works } from './work'

export interface Comment {
  id: number
  workId: number
  userId: number
  content: string
  time: number
  /** The comment that this one replies to; none for a comment on the work itself. */
  threadId?: number
  fans: Set<number>
}

/**
 * Built from the works that the world holds when this runs, so works have to be filled first.
 */
const comments = slice((world) => new Map(sampleComments([...works(world).values()], world.begun).map((one) => [one.id, one])))

/** Comments and replies together. */
export const commentsOn = (world: World, workId: number) =>
  [...comments(world).values()].filter((comment) => comment.workId === workId)

/** The newest first. */
export const threadsOf = (world: World, workId: number) =>
  commentsOn(world, workId)
    .filter(({ threadId }) => !threadId)
    .sort((one, other) => other.time - one.time || other.id - one.id)

/** In the order in which they were said. */
export const repliesTo = (world: World, { id, workId }: Comment) =>
  commentsOn(world, workId)
    .filter(({ threadId }) => threadId === id)
    .sort((one, other) => one.time - other.time || one.id - other.id)

export const findComment = (world: World, id: number) => comments(world).get(id) ?? refuse('评论不存在或已删除')

export function addComment(world: World, said: Pick<Comment, 'workId' | 'userId' | 'content' | 'threadId'>): Comment {
  const comment = { ...said, id: world.nextId(), time: world.now(), fans: new Set<number>() }
  comments(world).set(comment.id, comment)
  return comment
}

/** A comment takes its replies with it. */
export function dropComment(world: World, comment: Comment) {
  // Only the first comment of a thread has replies to take along. repliesTo hands back a new
  // array, so deleting from the map inside the loop skips nothing.
  for (const { id } of comment.threadId ? [] : repliesTo(world, comment)) comments(world).delete(id)
  comments(world).delete(comment.id)
}

export function dropCommentsOn(world: World, workId: number) {
  for (const { id } of commentsOn(world, workId)) comments(world).delete(id)
}

/**
 * like_status is 1 when the caller is among the fans and 2 otherwise, also for a caller who is not
 * signed in. A reply goes out without reply_count, because spreading false adds no field. Counts
 * may be number or text: 980 stays 980, 12,345 becomes '1.2万'.
 */
export function commentRecord({ world, now, user }: Call, comment: Comment): CommentRecord {
  const { id, userId, content, time, threadId, fans } = comment
  const { name, avatar, badge, isRobot } = authorOf(world, userId)
  return {
    id,
    user_id: userId,
    user_name: name,
    avatar_url: avatar,
    authentication_logo: badge,
    is_robot: isRobot,
    content,
    addtime: timeText(time, now),
    like_status: user && fans.has(user.id) ? 1 : 2,
    like_num: countText(fans.size),
    ...(!threadId && { reply_count: countText(repliesTo(world, comment).length) }),
  }
}
