import { MERCHANT_DRAFTS } from './merchantDrafts'
import { OPEN_DRAWS } from './openDraws'
import { OPEN_HARVESTS } from './openHarvests'
import { OPEN_SUBMITS } from './openSubmits'
import { OWN_WATCHES } from './ownWatches'

/** Entries of the storage that hold something for each user by his id. They outlive his login and those of others. */
export const ownEntries = [OPEN_SUBMITS, OPEN_DRAWS, OPEN_HARVESTS, MERCHANT_DRAFTS, OWN_WATCHES]
