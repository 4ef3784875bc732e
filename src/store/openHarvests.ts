/*
 * Remembers one herb for each user, under whoever is logged in when a function is called.
 */
import { loginStore } from './login'
import { OPEN_HARVESTS } from './ownEntries'
import { createOwnEntry } from './ownEntry'

/** The herb's id, by user. */
const harvests = createOwnEntry<number>(OPEN_HARVESTS)

export const openHarvest = () => harvests.of(loginStore.userId)

/**
 * A later herb replaces the earlier one.
 */
export const keepHarvest = (herb: number) => harvests.keep(loginStore.userId, herb)

export const closeHarvest = () => harvests.drop(loginStore.userId)
