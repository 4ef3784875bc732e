/*
 * Keeps for each work the users who like it, as part of the world's state. Reading and switching
 * both go through fansOf, which stores the set that it hands out, so that a change to it lasts.
 */
import { slice, type World } from '../world'
import type { Work } from './works'

/** Who likes which work. */
const likes = slice(() => new Map<number, Set<number>>())

const fansOf = (world: World, workId: number) => {
  const fans = likes(world).get(workId) ?? new Set<number>()
  likes(world).set(workId, fans)
  return fans
}

export const likeState = (world: World, { id, likes: before }: Work, userId?: number) => {
  const fans = fansOf(world, id)
  return { is_give: userId && fans.has(userId) ? 1 : 0, give_num: before + fans.size }
}

export function switchLike(world: World, { id }: Work, userId: number) {
  const fans = fansOf(world, id)
  // delete tells whether the user was in the set, so one call switches either way.
  if (!fans.delete(userId)) fans.add(userId)
}
