import type { Reply } from '@contract/api/endpoint'
import { reads } from '@/domain/loading/reads'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { thisMoment } from '@/store/facts'
import { learnWorks, type ToldWork } from './toldWork'

/** Sends for works in any form, and lets the whole app know what the reply tells of them. */
export async function askForWorks<Answer extends Reply>(
  ask: () => Promise<Answer>,
  worksIn: (data: NonNullable<Answer['data']>) => ToldWork[],
) {
  const asked = thisMoment()
  const reply = await ask()
  // Whoever asked gets his answer also where that fails.
  if (reply.code === 0 && reply.data) reads(() => learnWorks(worksIn(reply.data!), asked))
  return reply
}

interface WorkQuestion {
  id: number | string
  topic_type?: number | string
  /** Of a robot author, from whose home the work was opened. */
  trb?: string
  trb_id?: string
}

export const askForWork = (question: WorkQuestion) =>
  askForWorks(
    () => getData(apiTable.health.article_detail, 'GET', question),
    ({ data }) => [data],
  )

/** Answers whether the server has told how the work stands. */
export async function lookAtWork(id: number | string) {
  const reply = await unlessLost(askForWork({ id }))
  return reply?.code === 0 && !!reply.data
}
