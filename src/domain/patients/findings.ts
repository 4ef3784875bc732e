export type YesNo = '0' | '1'

/** Asks for words instead of naming something. */
export const OTHER = '+其他'

/** A question such as for allergies: no, or yes and what it is. */
export interface Findings {
  has: YesNo
  chosen: string[]
  /** In the user's words, while `OTHER` is chosen. */
  other: string
}

export const noFindings = (): Findings => ({ has: '0', chosen: [], other: '' })

/** The server sends codes as numbers or as their text. */
export const yesNo = (code: number | string) => (Number(code) ? '1' : '0')

const splitList = (joined = '') => joined.split(',').filter(Boolean)

export function readFindings(code: number | string, names = '', other = ''): Findings {
  return { has: yesNo(code), chosen: [...splitList(names), ...(other ? [OTHER] : [])], other }
}

type Choice = Omit<Findings, 'has'>

export function toggle(findings: Choice, name: string) {
  const place = findings.chosen.indexOf(name)
  if (place < 0) findings.chosen.push(name)
  else findings.chosen.splice(place, 1)
  if (name === OTHER) findings.other = ''
}

export const isOtherMissing = ({ chosen, other }: Choice) => chosen.includes(OTHER) && !other.trim()

export const namedFindings = ({ chosen }: Choice) => chosen.filter((name) => name !== OTHER)
