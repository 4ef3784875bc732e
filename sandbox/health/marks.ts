/*
 * Keeps who has liked or collected a work and when, by mark, work and user. The first marks are
 * drawn from sample readers when the slice is made, and switchMark changes them afterwards. Counts
 * add these marks to the numbers that a work brought along, and markedBy searches the same maps
 * from the user's side.
 */
import { chance } from '../pictures/chance'
import { slice, type World } from '../world'
import { crowd, markSamples } from './data/readers'
import { works, type Work } from './work'

type Mark = 'likes' | 'collects'

/** How many of the community's members like or collect a work that others have shown them. */
const EAGERNESS = { likes: 0.4, collects: 0.16 }

type Marks = Record<Mark, Map<number, Map<number, number>>>

/** Who has liked or collected which work, and when. */
const marks = slice((world): Marks => {
  const now = world.begun
  const sampled = (mark: Mark) =>
    new Map(
      [...works(world).values()].map(({ id, authorId, time, isDraft }) => {
        const luck = chance(`${mark} ${id}`)
        // Falls between 2% and 98% of the way from the work's time to the world's beginning: a
        // work 100 hours old is marked 2 to 98 hours after it appeared.
        const when = () => Math.round(time + luck.number(0.02, 0.98) * (now - time))
        const members = isDraft ? [] : crowd.filter((member) => luck.number(0, 1) < EAGERNESS[mark] && member !== authorId)
        const known = Object.entries(markSamples[mark]).filter(([, ids]) => ids.includes(id))
        // A user who is both in the crowd and among the known readers ends up with one entry,
        // since the map keeps the last time set for him.
        return [id, new Map([...members, ...known.map(([user]) => Number(user))].map((user) => [user, when()]))]
      }),
    )
  return { likes: sampled('likes'), collects: sampled('collects') }
})

export function marksOf(world: World, mark: Mark, workId: number) {
  // Works made later have no entry yet. The new map must be stored, or a mark set on it would be
  // lost.
  const ofWork = marks(world)[mark].get(workId) ?? new Map<number, number>()
  marks(world)[mark].set(workId, ofWork)
  return ofWork
}

export function switchMark(world: World, mark: Mark, workId: number, userId: number) {
  const ofWork = marksOf(world, mark, workId)
  if (!ofWork.delete(userId)) ofWork.set(userId, world.now())
}

export const countOf = (world: World, mark: Mark, work: Work) => work.before[mark] + marksOf(world, mark, work.id).size

/** Works that somebody has marked, the latest mark first. */
export const markedBy = (world: World, mark: Mark, userId: number) =>
  [...marks(world)[mark]]
    .flatMap(([workId, users]) => {
      const time = users.get(userId)
      return time === undefined ? [] : [{ workId, time }]
    })
    .sort((one, other) => other.time - one.time)
    .map(({ workId }) => workId)
