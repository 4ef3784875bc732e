import { loginStore } from './login'
import { OPEN_DRAWS } from './ownEntries'
import { createOwnEntry } from './ownEntry'

type Id = number | string

/** The number of each draw, by user and activity. Whoever never saw what he won comes back for it. */
const draws = createOwnEntry<string>(OPEN_DRAWS)
const keyOf = (activity: Id, user = loginStore.userId) => `${user} ${activity}`

export const openDraw = (activity: Id) => draws.of(keyOf(activity))

export const keepDraw = (activity: Id, draw: string) => draws.keep(keyOf(activity), draw)

export const closeDraw = (activity: Id, user?: number) => draws.drop(keyOf(activity, user))
