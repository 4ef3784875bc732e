const SHOWN = 32
const LONG = 36

/** The beginning of a work's text; only a long one can be unfolded. */
export function beginningOf(content: string) {
  return { text: content.slice(0, content.length > SHOWN ? SHOWN : undefined), isLong: content.length > LONG }
}
