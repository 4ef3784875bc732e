import { loginStore } from '@/store/login'

/** The answer, or undefined when somebody else is logged in by the time it comes. */
export async function forAsker<R>(reply: Promise<R>): Promise<R | undefined> {
  const asker = loginStore.userId
  const answer = await reply
  return loginStore.userId === asker ? answer : undefined
}
