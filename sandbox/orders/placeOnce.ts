import type { UserCall } from '../serve'
import { userSlice } from '../world'

/** What came of each order that an app has named by a key of its own. */
const answers = userSlice(() => new Map<string, unknown>())

/**
 * An app that has heard no answer sends the same order again, also while the first one is still on its way here. Once that
 * `isOver`, whoever sends it wants it anew.
 */
export function placeOnce<Answer>(
  { world, user, query, body }: UserCall,
  place: () => Answer,
  isOver: (answer: Answer) => boolean = () => false,
): Answer {
  const key = body.text('submit_key') || query.text('submit_key')
  if (!key) return place()
  const known = answers(world, user.id)
  if (!known.has(key) || isOver(known.get(key) as Answer)) known.set(key, place())
  return known.get(key) as Answer
}
