/** The buyer has to see new prices before he orders. */
export const OFFER_CHANGED = -302

/** What he wants cannot be had any more. */
export const GOODS_GONE = -301
