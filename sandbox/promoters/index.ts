import { api } from '../api'
import type { Domain } from '../domains'
import { guarded, refuse, serve } from '../serve'
import { promoterOfToken, promotion } from './promoters'
import { promoting } from './promoting'

/** Whoever wants to distribute applies first. */
const BY_APPLICATION = 1

export const promoters: Domain = {
  routes: [
    ...promoting,
    serve(api.share.index, () => ({ share_condition: BY_APPLICATION })),
    guarded(api.national_distribution.check_promoter, ({ world, user }) => ({
      is_pop: promotion(world, user.id).boundTo ? 1 : 0,
    })),
    guarded(api.distribution.bind_user, ({ world, user, body }) => {
      const promoter = promoterOfToken(world, body.text('distribution_token'))
      if (!promoter) refuse('推广链接已失效')
      if (promoter.id === user.id) refuse('不能绑定自己')
      promotion(world, user.id).boundTo = promoter.id
      return null
    }),
  ],
}
