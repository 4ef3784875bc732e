import { api } from '../api'
import type { Domain } from '../domains'
import { guarded, serve } from '../serve'
import { centreOf } from './centre'
import { recommended } from './recommended'

export const userCentre: Domain = {
  routes: [guarded(api.user.user_index, centreOf), serve(api.user.goods_hot, recommended)],
}
