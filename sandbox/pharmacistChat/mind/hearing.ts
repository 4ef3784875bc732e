import { aisles } from '../../drugGuide/data'
import type { Notes } from './notes'

const DANGER =
  /胸痛|胸口(剧)?痛|喘不上气|呼吸困难|昏迷|晕倒|抽搐|吐血|呕血|便血|咳血|意识不清|说话不清|半边.{0,4}(麻|无力)|自杀|轻生|不想活|(高烧|高热)不退|(39\.[5-9]|4[0-2](\.\d)?)\s*(度|℃)/

/** Signs that no pharmacist deals with. */
export const isDangerous = (text: string) => DANGER.test(text)

const everydayWords = () => aisles.flatMap(({ classes }) => classes.flatMap(({ words }) => words.split(' ')))

const everySymptom = new Set<string>()

/** The longest names first, so that "偏头痛" is not heard as "头痛". */
export function symptomsIn(text: string): string[] {
  if (!everySymptom.size) for (const word of everydayWords().sort((one, other) => other.length - one.length)) everySymptom.add(word)
  let rest = text
  return [...everySymptom].filter((word) => {
    if (!rest.includes(word)) return false
    rest = rest.replaceAll(word, '，')
    return true
  })
}

export function ageIn(text: string, isAsked: boolean): number | undefined {
  const months = /(\d{1,2})\s*个?月(大|龄)/.exec(text)
  if (months) return Number(months[1]) / 12
  const years = /(\d{1,3})\s*(周?岁|歲)/.exec(text) ?? (isAsked ? /(?<![\d.])(\d{1,3})(?![\d.]|\s*(度|℃|天|次|片|粒|袋))/.exec(text) : null)
  const age = years && Number(years[1])
  return age !== null && age < 120 ? age : undefined
}

const NOTHING = /(没有?|无|不)[^，。,;；]{0,4}过敏|过敏.{0,2}(没有|无)/

/** A bare "no" counts when the question has been asked. */
export function allergiesIn(text: string, isAsked: boolean): string | undefined {
  if (NOTHING.test(text) || (isAsked && /(^|[，,\s。])(没有|没|无|都没有)($|[，,\s。的])/.test(text))) return ''
  return /对(.{1,12}?)过敏/.exec(text)?.[1] ?? /(青霉素|头孢|磺胺|阿司匹林|布洛芬).{0,3}过敏/.exec(text)?.[1]
}

/** Remembers whatever a text tells of the patient. */
export function takeNotes(notes: Notes, text: string) {
  const isAsked = notes.symptoms.length > 0
  const allergies = allergiesIn(text, isAsked)
  const age = ageIn(text, isAsked)
  if (age !== undefined) notes.age = age
  if (allergies !== undefined) notes.allergies = allergies
  // An allergy to medicines is no symptom.
  const symptoms = symptomsIn(allergies === undefined ? text : text.replace(/[^，。,;；]*过敏[^，。,;；]*/, ''))
  if (symptoms.length) notes.symptoms = symptoms
  return symptoms.length > 0
}
