import type { VideoClassComment } from '../../contract/records/videoClass'
import { authorOf } from '../health/people'
import { refuse, type Call, type UserCall } from '../serve'
import { slice } from '../world'
import { findTalk } from './classes'
import { talks, type Remark, type Talk } from './data'

interface Comment extends Remark {
  id: number
  talk: number
}

const MOST = 500

/** The newest first. */
const comments = slice(() => ({
  list: talks.flatMap(({ id: talk, remarks }) => remarks.map((remark, i): Comment => ({ ...remark, id: talk * 100 + i, talk }))),
}))

const portrait = (face: string) => `/pictures/avatar/${face}.svg`

function commentRecord({ world, user }: Call, { id, by, staff, text, reply }: Comment): VideoClassComment {
  const author = by ? authorOf(world, by) : undefined
  return {
    id,
    is_self: user && by === user.id ? 1 : 0,
    comments_content: text,
    employee_id: staff?.id ?? 0,
    user_name: author?.name ?? '',
    user_avatar_url: author?.avatar ?? '',
    employee_name: staff?.name ?? '',
    employee_avatar_url: staff ? portrait(staff.face) : '',
    division_name: staff?.division ?? '',
    war_zone_name: staff?.region ?? '',
    reply_content: reply?.text ?? '',
    pharmacist_name: reply?.by.name ?? '',
    pharmacist_avatar_url: reply ? portrait(reply.by.face) : '',
  }
}

const under = (call: Call, { id }: Talk) => comments(call.world).list.filter(({ talk }) => talk === id)

export const commentsOn = (call: Call) => ({ list: under(call, findTalk(call)).map((one) => commentRecord(call, one)) })

export const ownComments = (call: UserCall) => ({
  list: under(call, findTalk(call))
    .filter(({ by }) => by === call.user.id)
    .map((one) => commentRecord(call, one)),
})

export function addComment(call: UserCall) {
  const { world, user, body } = call
  const talk = findTalk(call).id
  const text = body.text('comments_content')
  if (!text) refuse('请输入评论内容')
  if (text.length > MOST) refuse(`评论最多${MOST}字`)
  comments(world).list.unshift({ id: world.nextId(), talk, by: user.id, text })
}

export function deleteComment(call: UserCall) {
  const id = call.body.number('comments_id')
  const state = comments(call.world)
  const found = state.list.find((comment) => comment.id === id) ?? refuse('评论不存在或已删除')
  if (found.by !== call.user.id) refuse('只能删除自己的评论')
  state.list = state.list.filter((comment) => comment !== found)
}
