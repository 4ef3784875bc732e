import type { AttentionType } from '@contract/records/work'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin } from '@/domain/session/loginGuard'
import { emitEvent, onEvent } from '@/platform/events'
import { showModal } from '@/platform/modal'
import { waitVisibly } from '@/platform/waiting'
import { relations } from '@/store/community'
import { thisMoment } from '@/store/facts'
import { oneAtATimeEach } from '@/utils/oneAtATime'

export interface Author {
  id: number
  /** 1 = the page was opened from the home of an author whom the platform runs. */
  trb?: number | string
}

const UPDATE = 'updateStatus'

onEvent<{ id: number; type: AttentionType }>(UPDATE, ({ id, type }) => relations.change(id, { type }))

/** `told` is what the record says that names the author. */
export const relationTo = (authorId: number, told: AttentionType = 4): AttentionType =>
  Number(relations.of(authorId)?.type ?? told) as AttentionType

export const isFollowed = (type: AttentionType) => [1, 2].includes(Number(type))

const fieldsOf = ({ id, trb }: Author) => ({ attention_user_id: id, ...(trb && { trb }) })

/** What a list that left at `asked` tells of how the reader stands to its people. */
export function learnRelations(people: { user_id: number; attention_type: AttentionType }[], asked: number) {
  for (const { user_id, attention_type } of people) relations.learn(user_id, { type: attention_type }, asked)
}

/** Asks how the reader stands to the author, and tells the whole app. */
export async function getAttention(author: Author) {
  const asked = thisMoment()
  const reply = await unlessLost(getData(apiTable.health.get_user_attention_type, 'POST', fieldsOf(author)))
  if (reply?.code !== 0 || !reply.data) return false
  relations.learn(author.id, reply.data, asked)
  emitEvent(UPDATE, { id: author.id, type: relationTo(author.id) })
  return true
}

/** The server only turns the relation over, hence the look at one that may be old. */
const turnOver = oneAtATimeEach(async (id: number, author: Author, isWanted: boolean, onChange: () => void) => {
  if (!relations.isSure(id, 'type') && !(await waitVisibly(getAttention(author)))) return
  if (isFollowed(relationTo(id)) === isWanted) return onChange()
  const reply = await answerToTap(getData(apiTable.health.set_attention, 'POST', fieldsOf(author)))
  if (!reply) relations.doubt(id, 'type')
  if (reply?.code !== 0) return
  relations.change(id, { type: reply.type })
  onChange()
})

/** Follows at once; to follow no longer is asked about first. `onChange` hears of what the server has accepted. */
export async function follow(author: Author, told?: AttentionType, onChange = () => {}) {
  const isWanted = !isFollowed(relationTo(author.id, told))
  if (!isWanted && !(await showModal({ title: '确定不再关注？' }))) return
  if (clickLogin()) await turnOver(author.id, author, isWanted, onChange)
}
