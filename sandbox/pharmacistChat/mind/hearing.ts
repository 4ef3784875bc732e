import type { Condition } from '../../catalogue/family'
import { allergiesIn, moreAllergies, withoutAllergies } from '../../remedies/allergies'
import { conditionsIn, isExpecting } from '../../remedies/conditions'
import { inDigits } from '../../remedies/numerals'
import { symptomsIn } from '../../remedies/symptoms'
import { plain } from '../../search/plain'
import { ageIn } from './age'
import { lastsTooLong } from './duration'
import type { Notes, Told } from './notes'
import { personIn, type Person } from './people'

const GROWN_UP = 14
const ADULT = 18
const OF_THE_PATIENT = /(?<!\d|我(今年|都|已经|是)?)\d+多?周?岁/

/** Illnesses that people live with: told beside a complaint, they only speak against medicines. */
const CHRONIC =
  /高血压|血压高|糖尿病|血糖高|血脂|胆固醇|胃[病炎]|[胃肠]溃疡|哮喘|慢阻肺|冠心病|心力衰竭|支架|房颤|血栓|痛风|尿酸高|甲亢|甲减|癫痫|前列腺|乙肝/

const nothing: Told = { age: undefined, allergies: undefined, conditions: [] }

/** What was told of one person does not hold for another, but for the complaint of whoever names no other: 孩子能吃吗. */
function turnTo(notes: Notes, person: Person | undefined, complains: boolean) {
  if (!person) return
  const meant = notes.age === undefined ? undefined : notes.age < GROWN_UP ? '孩子' : '自己'
  const former = notes.patient ?? meant
  if (former && person !== former) {
    const { age, allergies, conditions } = notes
    notes.others[former] = { age, allergies, conditions }
    Object.assign(notes, nothing, notes.others[person], { offer: undefined })
    if (complains) Object.assign(notes, { symptoms: [], isLasting: false })
  }
  notes.patient = person
}

/** Answers whether the text has answered a question. */
function notePatient(notes: Notes, told: string) {
  const isAsked = notes.symptoms.length > 0
  const hadQuestion = notes.age === undefined || notes.allergies === undefined
  const named = ageIn(told, isAsked)
  // What a parent says of himself, or a child's fever.
  const isAnothers = notes.patient === '孩子' && (named ?? 0) >= ADULT && !OF_THE_PATIENT.test(told)
  const age = isAnothers ? undefined : named
  const allergies = allergiesIn(told, isAsked, notes.allergies)
  notes.age = age ?? notes.age
  notes.allergies = moreAllergies(notes.allergies, allergies)
  return hadQuestion && (age ?? allergies) !== undefined
}

/** Who expects or nurses a child may ask for it, or only name it: then she tells the age of a woman. */
function leaveToMother(notes: Notes) {
  const { age = 0, conditions, others } = notes
  const mother = others.自己 ?? nothing
  const hers = [...new Set([...conditions, ...mother.conditions])].filter(isExpecting)
  const besides = (known: Condition[]) => known.filter((one) => !isExpecting(one))
  others.自己 = { ...mother, conditions: [...besides(mother.conditions), ...hers] }
  notes.conditions = [...besides(conditions), ...(age < ADULT ? [] : hers)]
}

function noteComplaint(notes: Notes, heard: string[], isMore: boolean) {
  const acute = heard.filter((symptom) => !CHRONIC.test(symptom))
  const symptoms = acute.length || notes.symptoms.length ? acute : heard
  if (!symptoms.length) return
  notes.symptoms = isMore ? [...new Set([...notes.symptoms, ...symptoms])] : symptoms
  notes.isLasting &&= isMore
}

const summary = ({ symptoms, age, allergies, conditions, isLasting, patient }: Notes) =>
  JSON.stringify([symptoms, age, allergies, conditions, !!isLasting, patient])

/** Remembers whatever a text tells of the patient; answers whether that may change the advice. */
export function takeNotes(notes: Notes, text: string) {
  const before = summary(notes)
  const told = inDigits(plain(text))
  const complaint = withoutAllergies(told)
  const heard = symptomsIn(complaint)
  turnTo(notes, personIn(told, heard.length > 0), heard.length > 0)
  const isAnswer = notePatient(notes, told)
  notes.conditions = conditionsIn(complaint, notes.conditions)
  if (notes.patient === '孩子' || (notes.age ?? GROWN_UP) < GROWN_UP) leaveToMother(notes)
  noteComplaint(notes, heard, isAnswer || /还|也|另外|而且/.test(told))
  notes.isLasting ||= lastsTooLong(told, notes.symptoms)
  return heard.length > 0 || summary(notes) !== before
}

const THREE_MONTHS = 0.25

export const isFeverishNewborn = ({ age = GROWN_UP, symptoms }: Notes) =>
  age < THREE_MONTHS && symptoms.some((symptom) => /烧|发热/.test(symptom))
