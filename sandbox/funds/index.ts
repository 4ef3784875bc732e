/*
 * Offers one guarded route, which binds a consumer card to the user by account and password.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import { guarded } from '../serve'
import { bindCard } from './consumerCards'

export const wallets: Domain = {
  routes: [
    guarded(api.user.exchange_consume_card, ({ world, user, body }) =>
      bindCard(world, user.id, body.text('account'), body.text('password')),
    ),
  ],
}
