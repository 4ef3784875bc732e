/** From 没有 or 无 on, all that is listed there. 有没有 only asks, and who has no appetite lacks something. */
const DENIED = /(?<!有)(没有(?!(大便|排便|上厕所|胃口|食欲|力气|精神)([了，。\s]|$))|退烧了|烧退了|无(?![缘故力法精]))((?!但|可是|只是|不过|就是|有)[^，。,;；！!？?\s])*/g

/** What somebody says that he has, without what he says he hasn't. */
export const affirmed = (text: string) => text.replace(DENIED, '')

/** Matches these words with the plain no that may stand directly before them. */
export const deniable = (words: string) => new RegExp(`(?<no>不是|不在|[没未不非])?(?:${words})`, 'g')

/** Where a text says one of them without a no. */
export const placeOf = (text: string, said: RegExp) => [...text.matchAll(said)].find(({ groups }) => !groups?.no)?.index
