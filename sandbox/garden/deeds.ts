import { dayOf } from '../days'
import { userSlice, type World } from '../world'

/** What the garden gives water for; the app has an icon for each. */
export type Deed =
  | 'article_comment'
  | 'article_give'
  | 'article_release'
  | 'article_share'
  | 'order'
  | 'order_comment'
  | 'other'
  | 'video_comment'
  | 'video_give'
  | 'video_release'
  | 'video_share'

interface Today {
  day: string
  /** What each deed was done to: liking a work over and over counts once. */
  done: Map<Deed, Set<number>>
  /** How often the water for each has been received. */
  paid: Map<Deed, number>
}

const kept = userSlice((): Today => ({ day: '', done: new Map(), paid: new Map() }))

export function today(world: World, userId: number): Today {
  const state = kept(world, userId)
  const day = dayOf(world.now())
  if (state.day !== day) Object.assign(state, { day, done: new Map(), paid: new Map() } satisfies Today)
  return state
}

export const timesDone = (world: World, userId: number, deed: Deed) => today(world, userId).done.get(deed)?.size ?? 0

/** Every part of the shop reports here what its users do, whether they have a garden or not. */
export function reportDeed(world: World, userId: number, deed: Deed, subject: number) {
  const { done } = today(world, userId)
  done.set(deed, (done.get(deed) ?? new Set()).add(subject))
}

/** A work is a film or something to read. */
export const reportOnWork = (
  world: World,
  userId: number,
  deed: 'comment' | 'give' | 'release' | 'share',
  { id, hasFilm }: { id: number; hasFilm: boolean },
) => reportDeed(world, userId, `${hasFilm ? 'video' : 'article'}_${deed}`, id)
