/*
 * Keeps who follows whom and since when, by follower. Following is therefore a direct lookup,
 * whereas fansOf has to go through every follower's map. attentionType puts both directions into
 * one number, and switchFollow returns that number as it stands after the change.
 */
import type { AttentionType } from '../../contract/records/work'
import { slice, type World } from '../world'
import { followSamples } from './data/follows'

const HOUR = 3_600_000

/** Who follows whom since when. */
const follows = slice((world) => {
  const all = new Map<number, Map<number, number>>()
  followSamples.forEach(([follower, ...followed], i) => {
    // Spreads the samples over 5 to 404 hours before the world began: for i = 1 and j = 2 it is 5
    // + (7 + 58) = 70 hours.
    const since = (j: number) => world.begun - (5 + ((i * 7 + j * 29) % 400)) * HOUR
    all.set(follower, new Map(followed.map((id, j) => [id, since(j)])))
  })
  return all
})

const newestFirst = (entries: Iterable<[number, number]>) =>
  [...entries].sort((one, other) => other[1] - one[1]).map(([id, time]) => ({ id, time }))

export const followedBy = (world: World, userId: number) => newestFirst(follows(world).get(userId) ?? [])

export const fansOf = (world: World, userId: number) =>
  newestFirst(
    [...follows(world)].flatMap(([follower, followed]): [number, number][] => {
      const time = followed.get(userId)
      return time === undefined ? [] : [[follower, time]]
    }),
  )

export const isFollowing = (world: World, follower: number, followed: number) =>
  !!follows(world).get(follower)?.has(followed)

/** How the reader stands to somebody; a visitor stands to nobody. */
export function attentionType(world: World, reader: number | undefined, other: number): AttentionType {
  if (reader === undefined) return 4
  const back = isFollowing(world, other, reader)
  // 1 = both follow each other, 2 = the reader follows, 3 = the other follows him, 4 = neither.
  return isFollowing(world, reader, other) ? (back ? 1 : 2) : back ? 3 : 4
}

export function switchFollow(world: World, reader: number, other: number): AttentionType {
  const followed = follows(world).get(reader) ?? new Map<number, number>()
  // Stored before the switch, since a user who has followed nobody so far has no map yet.
  follows(world).set(reader, followed)
  if (!followed.delete(other)) followed.set(other, world.now())
  return attentionType(world, reader, other)
}
