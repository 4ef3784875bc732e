import { shallowReactive } from 'vue'
import { unlessLost } from '@/domain/server/unlessLost'
import { loginStore } from '@/store/login'
import { usePageLoads } from './pageLoads'
import { problemOf, type Problem } from './problem'
import { reads } from './reads'

export type Outcome = 'loaded' | 'failed' | 'overtaken'

interface Answer {
  code: number
  msg?: string
  message?: string
}

/**
 * What a loader and a pager share: only the newest answer counts, trouble with reading it is a failure like any other,
 * and what came for one user is not shown to the next.
 */
export function createQuestion(retry: () => Promise<unknown>) {
  const page = usePageLoads()
  let newest = 0
  let asker: number | undefined

  const state = shallowReactive({
    loading: false,
    problem: undefined as Problem | undefined,
    /** Whoever had it shown before is gone. Visitors see nothing that others must not. */
    isOthers: (owner: number | undefined) => !!owner && owner !== page.viewer,
    ask,
  })

  /** `take` keeps what the reply brings and answers false when that is nothing. */
  async function ask<Reply extends Answer>(
    send: () => Promise<Reply>,
    take: (reply: Reply, owner: number) => boolean,
  ): Promise<Outcome> {
    const question = ++newest
    const owner = (asker = loginStore.userId)
    Object.assign(state, { loading: true, problem: undefined })
    const reply = await unlessLost(answerTo(send))
    if (question !== newest) return 'overtaken'
    state.loading = false
    state.problem = problemOf(reply)
    if (!reply || state.problem) return 'failed'
    if (reads(() => take(reply, owner))) return 'loaded'
    state.problem = { kind: 'refused', reason: reply.msg ?? '' }
    return 'failed'
  }

  page.add({
    get isMissing() {
      if (asker === undefined) return false
      if (state.isOthers(asker)) return true
      return !state.loading && !!state.problem && (state.problem.kind !== 'loggedOut' || !!loginStore.userId)
    },
    retry,
  })

  return state
}

async function answerTo<Reply>(send: () => Promise<Reply>) {
  try {
    return await send()
  } catch (error) {
    console.warn('No answer came', error)
  }
}
