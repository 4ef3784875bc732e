/** Longer introductions are cut when they are saved. */
export const LONGEST_INTRO = 30

/** Never leaves half a sign at the end. */
export const fitIntro = (text: string) => text.slice(0, LONGEST_INTRO).replace(/[\uD800-\uDBFF]$/, '')
