import { LOGIN_ENDED, type Reply } from '@contract/api/endpoint'
import { clickLogin } from '@/domain/session/loginGuard'
import { hideLoading } from '@/platform/loading'
import { topPage } from '@/platform/pages'
import { startWaiting } from '@/platform/waiting'
import { unlessDoubtful } from './doubtfulReplies'
import { unlessLost } from './unlessLost'

export interface TapOptions {
  /** Nobody waits for it, as for a like, or the page itself shows already what the tap does. */
  showsAtOnce?: boolean
  /** All that the answer does is open what comes next: for whoever has left the page meanwhile there is none. */
  leadsOn?: boolean
  /** How somebody whose login has ended gets to the login page. */
  askLogin?: () => unknown
}

/**
 * The answer to what a tap has started, or undefined when none came, or only once somebody else was logged in. It is told
 * here that a login has ended; nothing is sent again by itself after the next one.
 */
export async function answerToTap<R extends Pick<Reply, 'code'>>(
  reply: Promise<R | undefined>,
  { showsAtOnce = false, leadsOn = false, askLogin = clickLogin }: TapOptions = {},
): Promise<R | undefined> {
  const page = topPage()
  const stopWaiting = showsAtOnce ? undefined : startWaiting()
  const answer = await unlessLost(unlessDoubtful(reply))
  stopWaiting?.()
  if (leadsOn && topPage() !== page) return undefined
  if (!answer) return void hideLoading()
  if (answer.code === LOGIN_ENDED) void askLogin()
  return answer
}
