/*
 * Saves profile changes and keeps each user's switch for personal recommendations. Visitors are
 * answered from one constant with '2', while a user's own record starts at '1' and is changed in
 * place.
 */
import type { Recommendation } from '../../contract/records/userInfo'
import { api } from '../api'
import type { Domain } from '../domain'
import { guarded, serve } from '../serve'
import { userSlice } from '../world'
import { aboutRecommendation } from './data'
import './recommendPicture'
import { saveUser } from './saveUser'

const forVisitors: Recommendation = { content: aboutRecommendation, individuation_recommend: '2' }
/**
 * The spread makes a fresh object, so writing the switch later leaves forVisitors as it is.
 */
const recommendation = userSlice((): Recommendation => ({ ...forVisitors, individuation_recommend: '1' }))

export const profile: Domain = {
  routes: [
    guarded(api.user.user_save, saveUser),
    serve(api.user.get_recommend_info, ({ world, user }) =>
      user ? recommendation(world, user.id) : forVisitors,
    ),
    guarded(api.user.set_recommend_state, ({ world, user, query }) => {
      recommendation(world, user.id).individuation_recommend = query.text('individuation_recommend') === '1' ? '1' : '2'
      return null
    }),
  ],
}
