import type { Family } from '../../catalogue/family'
import type { Goods } from '../../catalogue/goods'
import { ADULT } from '../../remedies/age'
import { withoutDenied } from '../../remedies/denial'
import { hear } from '../../remedies/hearing'
import { isAboutChild, MYSELF, personIn } from '../../remedies/people'
import { symptomsIn } from '../../remedies/symptoms'
import { nothingTold, type Told } from '../../remedies/told'

/** What the pharmacist has learned in this conversation. */
export interface Notes {
  /** Whom the medicine is for, once somebody is named. */
  person: string
  told: Told
  recommended: Goods[]
  /** For whom that was, unless he was asked anything since: he may speak of somebody else. It outlasts the talk. */
  advised?: string
  /** The message in which the patient can buy them. */
  offer?: number
  /** What he has been shown and does not want. */
  declined: Family[]
  /** The goods that the person came with. */
  asked?: Goods
  /** A danger sign was told: nothing is recommended any more. */
  isInDanger?: boolean
}

export const freshNotes = (): Notes => ({ person: '', told: nothingTold, recommended: [], declined: [] })

/**
 * Whom a text tells of, and what is known of him then. Who names somebody, or one of his children, may have spoken of him
 * all along: 我妈65岁. 我妈也头痛 tells of another.
 */
export function notesAfter({ person: named, advised = named, told }: Notes, text: string): Pick<Notes, 'person' | 'told'> {
  const { symptoms } = symptomsIn(withoutDenied(text).rest)
  const complains = symptoms.length > 0
  const before = complains ? named : advised
  const person = personIn(text, complains, before)
  const isAnother = complains && (/^[^，,\s]*也/.test(text) || !person.startsWith(before))
  const perhaps = isAnother ? nothingTold : { ...told, age: undefined, open: nothingTold.open }
  const known = [before, before || MYSELF].includes(person) ? told : perhaps
  const heard = hear(known, text)
  // What a parent says of himself, or a child's fever.
  if (isAboutChild(person) && (heard.age ?? 0) >= ADULT) heard.age = known.age
  // 65岁能吃吗 asks for another.
  if (known.age !== undefined && !known.open.length && heard.age !== known.age) heard.open = nothingTold.open
  return { person, told: heard }
}
