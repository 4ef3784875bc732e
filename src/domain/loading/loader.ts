import type { Reply } from '@contract/api/endpoint'
import { shallowReactive, shallowRef } from 'vue'
import { isNothing } from './found'
import type { Problem } from './problem'
import { createQuestion, type Outcome } from './question'

interface LoaderOptions<Answer extends Reply, Found> {
  ask: () => Promise<Answer>
  /** Where the record stands, if not in `data`, which is undefined here wherever the server has written that there is none. */
  read?: (reply: Answer) => Found | undefined
  /** Hears of every record that counts. */
  onRecord?: (record: NonNullable<Found>) => void
}

/** One record from the server. */
export interface Loader<Found> {
  readonly record: Found | undefined
  readonly loading: boolean
  /** Why the last answer brought no record; an older record may still be there. */
  readonly problem: Problem | undefined
  load: () => Promise<Outcome>
}

export function createLoader<Answer extends Reply, Found = Answer['data']>({
  ask,
  read = (reply) => reply.data as Found,
  onRecord,
}: LoaderOptions<Answer, Found>): Loader<NonNullable<Found>> {
  const kept = shallowRef<{ record: NonNullable<Found>; owner: number }>()
  const question = createQuestion(load)

  function load() {
    return question.ask(ask, (reply, owner) => {
      const record = read(isNothing(reply.data) ? Object.assign({}, reply, { data: undefined }) : reply)
      if (isNothing(record)) return false
      kept.value = { record: record as NonNullable<Found>, owner }
      onRecord?.(kept.value.record)
      return true
    })
  }

  return shallowReactive({
    get record() {
      const isHidden = question.problem?.kind === 'loggedOut' || question.isOthers(kept.value?.owner)
      return isHidden ? undefined : kept.value?.record
    },
    get loading() {
      return question.loading
    },
    get problem() {
      return question.problem
    },
    load,
  })
}
