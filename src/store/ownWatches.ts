import { loginStore } from './login'
import { OWN_WATCHES } from './ownEntries'
import { createOwnEntry } from './ownEntry'

/** The watch of each user of this phone, who would otherwise have to pair it again after every other login. */
const watches = createOwnEntry<unknown>(OWN_WATCHES)

export const ownWatch = <Watch>() => watches.of(loginStore.userId) as Watch | undefined

export const keepOwnWatch = (watch: unknown) => watches.keep(loginStore.userId, watch)
