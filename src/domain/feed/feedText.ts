import { cutText } from '@/utils/cutText'

const SHOWN = 32
const LONG = 36

/** The beginning of a work's text; only a long one can be unfolded. */
export function beginningOf(content: string) {
  return { text: cutText(content, SHOWN), isLong: content.length > LONG }
}
