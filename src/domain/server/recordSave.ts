import type { Reply } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import { waitVisibly } from '@/platform/waiting'
import { answerToTap } from './answerToTap'
import { unlessDoubtful } from './doubtfulReplies'
import { unlessLost } from './unlessLost'

type Fields = Record<string, unknown>

interface RecordSave<Row, Answer> {
  /** Of the record that is edited; without it a new one is created. */
  id?: Id
  list: () => Promise<Reply<{ list: Row[] }>>
  /** What the server may store otherwise than it was sent. */
  adapted: string[]
  /** Whether what is sent, though corrected, is plainly still the person or place of this row. */
  isSame: (row: Row, sent: Fields) => boolean
  save: (sent: Fields, id: Id) => Promise<Answer>
}

const textOf = (value: unknown) => String(value ?? '').trim()

/**
 * A save whose answer got lost may have created the record, which is then corrected in its place. In doubt another one is
 * created: one too many can be deleted, but nobody brings back one that was overwritten.
 * Answers nothing when no answer came.
 */
export function createRecordSave<Row extends { id: Id }, Answer extends Reply>({
  id = '',
  list,
  adapted,
  isSame,
  save,
}: RecordSave<Row, Answer>) {
  const unanswered: Fields[] = []
  /** An older row that says the same in all fields loses nothing but what the user corrects. */
  const isFrom = (row: Row, lost: Fields) =>
    Object.keys(lost).every((field) => adapted.includes(field) || textOf(row[field as keyof Row]) === textOf(lost[field]))

  /** Undefined when nobody can tell. */
  async function idToSave(sent: Fields) {
    if (id || !unanswered.length) return id
    const reply = await unlessLost(unlessDoubtful(list()))
    if (!reply) return undefined
    const rows = reply.code === 0 ? reply.data.list : []
    return rows.find((row) => isSame(row, sent) && unanswered.some((lost) => isFrom(row, lost)))?.id ?? ''
  }

  return async (sent: Fields) => {
    const known = await waitVisibly(idToSave(sent))
    if (known === undefined) return undefined
    const reply = await answerToTap(save(sent, known))
    if (!reply) unanswered.push(sent)
    else if (reply.code === 0) unanswered.length = 0
    return reply
  }
}
