/*
 * Serves the topics and keeps each user's choice of them per world. Choosing and skipping both end
 * by setting the same two flags on the user, while skipping leaves the stored choice as it was.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import { guarded, refuse, serve } from '../serve'
import type { User } from '../users/user'
import { userSlice } from '../world'
import { hobbies } from './data'

const samples: Record<number, number[]> = { 1001: [4, 6, 7], 1002: [8], 1003: [8, 9] }

/** What a user wants to hear of, in the list's order. */
export const interestsOf = userSlice((_world, userId): { ids: number[] } => ({ ids: samples[userId] ?? [] }))

/** The next login does not ask again. */
function endQuestion(user: User) {
  user.is_hobby = user.is_choice_hobby = 1
  return null
}

export const interests: Domain = {
  routes: [
    serve(api.interest.hobby_list, () => ({ list: hobbies })),
    guarded(api.interest.hobby_add, ({ world, user, body }) => {
      const wanted = body.json<unknown[]>('hobby_data', []).map(Number)
      // Going through the known ids drops unknown and repeated ones and keeps the list's order: 8,
      // 3, 3, 99 becomes 3, 8.
      const ids = hobbies.map(({ id }) => id).filter((id) => wanted.includes(id))
      if (!ids.length) refuse('请至少选择一个兴趣')
      interestsOf(world, user.id).ids = ids
      return endQuestion(user)
    }),
    guarded(api.interest.jump_hobby, ({ user }) => endQuestion(user)),
  ],
}
