import { LOGIN_ENDED, type Reply } from '@contract/api/endpoint'

/** Why something is not there. */
export interface Problem {
  kind: 'lost' | 'refused' | 'loggedOut'
  /** The server's own words, if it had any. */
  reason: string
}

export const noAnswer: Problem = { kind: 'lost', reason: '' }

/** A missing reply is a lost one. */
export function problemOf(reply: Pick<Reply, 'code' | 'msg' | 'message'> | undefined): Problem | undefined {
  if (!reply) return noAnswer
  if (reply.code === 0) return undefined
  return { kind: reply.code === LOGIN_ENDED ? 'loggedOut' : 'refused', reason: reply.msg ?? reply.message ?? '' }
}
