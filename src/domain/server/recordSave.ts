import type { Reply } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import { waitVisibly } from '@/platform/waiting'
import { answerToTap } from './answerToTap'
import { unlessDoubtful } from './doubtfulReplies'
import { unlessLost } from './unlessLost'

interface RecordSave<Row, Sent, Answer> {
  /** Of the record that is edited; without it a new one is created. */
  id?: Id
  list: () => Promise<Reply<{ list: Row[] }>>
  /** Whether the server has made this row of what was sent. */
  isFrom: (row: Row, sent: Sent) => boolean
  save: (sent: Sent, id: Id) => Promise<Answer>
}

/**
 * A save whose answer got lost may have created the record, which is then edited, however it was corrected meanwhile.
 * Answers nothing when no answer came.
 */
export function createRecordSave<Row extends { id: Id }, Sent, Answer extends Reply>({
  id = '',
  list,
  isFrom,
  save,
}: RecordSave<Row, Sent, Answer>) {
  const unanswered: Sent[] = []

  /** Undefined when nobody can tell. */
  async function idToSave() {
    if (id || !unanswered.length) return id
    const reply = await unlessLost(unlessDoubtful(list()))
    if (!reply) return undefined
    const rows = reply.code === 0 ? reply.data.list : []
    return rows.find((row) => unanswered.some((sent) => isFrom(row, sent)))?.id ?? ''
  }

  return async (sent: Sent) => {
    const known = await waitVisibly(idToSave())
    if (known === undefined) return undefined
    const reply = await answerToTap(save(sent, known))
    if (!reply) unanswered.push(sent)
    else if (reply.code === 0) unanswered.length = 0
    return reply
  }
}
