/*
 * Lets users become promoters and ties them to whoever shared a link with them. The tie from
 * commission/ties and the type kept by promotion are the two states involved: check_promoter reads
 * both, bind_promoter sets the type and may drop the tie, and bind_user sets the tie from a link's
 * token.
 */
import { api } from '../api'
import { tie, tieOf } from '../commission/ties'
import type { Domain } from '../domain'
import { guarded, refuse, serve, type UserCall } from '../serve'
import { users } from '../users/user'
import { rules } from './data'
import './pictures'
import { promotion } from './promoters'
import { promoting } from './promoting'
import { sharerOf } from './tokens'

/** The promoter whom the user would leave by becoming one himself. */
function promoterAbove({ world, user }: UserCall) {
  const known = tieOf(world, user.id)
  return known?.scheme === 'promoter' ? users(world).get(known.by) : undefined
}

export const promoters: Domain = {
  routes: [
    ...promoting,
    serve(api.national_distribution.national_distribution_activity, () => ({ activity: rules })),
    guarded(api.national_distribution.check_promoter, (call) => {
      const above = promoterAbove(call)
      // A tie under any scheme counts for is_pop, while is_remove looks at promoter ties alone.
      return {
        is_pop: tieOf(call.world, call.user.id) ? 1 : 0,
        is_remove: !!above,
        bind_name: above?.nickname ?? '',
        is_apply: promotion(call.world, call.user.id).type > 0,
      }
    }),
    /** Asked again, it has happened already. */
    guarded(api.national_distribution.bind_promoter, (call) => {
      const { world, user } = call
      const own = promotion(world, user.id)
      // Without this return a promoter of type 1 would be turned into type 2.
      if (own.type) return null
      own.type = 2
      if (promoterAbove(call)) tie(world, user.id, undefined, 'promoter')
      return null
    }),
    guarded(api.distribution.bind_user, ({ world, user, body }) => {
      const sharer = sharerOf(world, body.text('distribution_token')) ?? refuse('推广链接已失效')
      if (sharer.user.id === user.id) refuse('不能绑定自己')
      const known = tieOf(world, user.id)
      // His team stays his, whichever of his links its members follow.
      if (known?.scheme === 'distributor' && known.by === sharer.user.id) return null
      // Reached also when another tie is known: a link from a different sharer passes on the new
      // sharer and scheme.
      tie(world, user.id, sharer.user.id, sharer.scheme)
      return null
    }),
  ],
}
