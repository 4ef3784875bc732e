/*
 * Names of entries that hold something for each user by his id, and outlive his login and those of others. They stand
 * apart from what reads and writes them, which the first tab does not need.
 */

/** Forgetting it could charge somebody twice. */
export const OPEN_SUBMITS = 'OPEN_SUBMITS'
/** Turns of the prize wheel whose outcome nobody has seen yet. */
export const OPEN_DRAWS = 'OPEN_DRAWS'
/** Herbs that were harvested, and whose prize their growers have not seen yet. */
export const OPEN_HARVESTS = 'OPEN_HARVESTS'
/** Applications for a shop that are not through yet. */
export const MERCHANT_DRAFTS = 'MERCHANT_DRAFTS'
export const OWN_WATCHES = 'OWN_WATCHES'

export const ownEntries = [OPEN_SUBMITS, OPEN_DRAWS, OPEN_HARVESTS, MERCHANT_DRAFTS, OWN_WATCHES]
