/** The report is a JSON text that arrives in pieces; only its plain characters are kept. */
export function createReportReader() {
  let text = ''

  /** The next complete report, if this piece ends one. Throws for a text that is none, and begins anew. */
  function read(bytes: number[]): object | undefined {
    const start = bytes.findIndex((byte) => byte >= 10)
    if (start >= 0) text += String.fromCharCode(...bytes.slice(start).filter(isPlain))
    const end = endOfObject(text)
    if (!end) return undefined
    const report = text.slice(0, end)
    const rest = text.slice(end)
    text = ''
    const parsed = JSON.parse(report)
    text = rest
    return parsed
  }

  return { read, reset: () => void (text = '') }
}

const isPlain = (byte: number) => (byte >= 0x20 && byte <= 0x7e) || [0x09, 0x0a, 0x0d].includes(byte)

/** The place after the bracket that closes the first one, or 0. Brackets inside texts do not count. */
function endOfObject(text: string) {
  let depth = 0
  let isInText = false
  for (let at = 0; at < text.length; at++) {
    const character = text[at]
    if (character === '\\') at++
    else if (character === '"') isInText = !isInText
    else if (isInText) continue
    else if (character === '{') depth++
    else if (character === '}' && --depth === 0) return at + 1
  }
  return 0
}
