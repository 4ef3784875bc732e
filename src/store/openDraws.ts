import { loginStore } from './login'
import { createOwnEntry } from './ownEntry'

type Id = number | string

/** Turns of the prize wheel that went out, and whose outcome nobody has seen yet. Their winners come back for them. */
export const OPEN_DRAWS = 'OPEN_DRAWS'

/** The number of each draw, by user and activity. */
const draws = createOwnEntry<string>(OPEN_DRAWS)
const keyOf = (activity: Id) => `${loginStore.userId} ${activity}`

export const openDraw = (activity: Id) => draws.of(keyOf(activity))

export const keepDraw = (activity: Id, draw: string) => draws.keep(keyOf(activity), draw)

export const closeDraw = (activity: Id) => draws.drop(keyOf(activity))
