import { LOGIN_ENDED, type Reply } from '@contract/api/endpoint'
import { unlessLost } from '@/domain/server/unlessLost'
import type { Cart } from './cart'

/** Undefined when no answer came. Once the login has ended, the cart is nobody's. */
export async function answerFor<R extends Reply>(cart: Cart, request: Promise<R | undefined>): Promise<R | undefined> {
  const reply = await unlessLost(request)
  if (reply?.code === LOGIN_ENDED) cart.access_token = ''
  return reply
}
