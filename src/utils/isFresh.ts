/** In ms. What was told longer ago may have changed on another phone of the same user. */
const FRESH = 60_000

export const isFresh = (toldAt: number) => Math.abs(Date.now() - toldAt) < FRESH
