/*
 * Connects the user centre's routes to their handlers; `guarded` supplies the user that `centreOf`
 * needs, while `recommended` goes through `serve`.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import { guarded, serve } from '../serve'
import { centreOf } from './centre'
import { channels } from './data'
import { recommended } from './recommended'

export const userCentre: Domain = {
  routes: [
    guarded(api.user.user_index, centreOf),
    serve(api.user.goods_hot, recommended),
    guarded(api.user.user_channel, () => channels),
  ],
}
