import { loginStore } from './login'
import { createOwnEntry } from './ownEntry'

/** Herbs that were harvested, and whose prize their growers have not seen yet. */
export const OPEN_HARVESTS = 'OPEN_HARVESTS'

/** The herb's id, by user. */
const harvests = createOwnEntry<number>(OPEN_HARVESTS)

export const openHarvest = () => harvests.of(loginStore.userId)

export const keepHarvest = (herb: number) => harvests.keep(loginStore.userId, herb)

export const closeHarvest = () => harvests.drop(loginStore.userId)
