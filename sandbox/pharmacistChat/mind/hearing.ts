import { aisles } from '../../drugGuide/data'
import type { Notes } from './notes'

const DANGER =
  /胸痛|胸口(剧)?痛|喘不上气|呼吸困难|昏迷|晕倒|抽搐|吐血|呕血|便血|咳血|意识不清|说话不清|半边.{0,4}(麻|无力)|自杀|轻生|不想活|(高烧|高热)不退|(39\.[5-9]|4[0-2](\.\d)?)\s*(度|℃)/

/** Signs that no pharmacist deals with. */
export const isDangerous = (text: string) => DANGER.test(text.replaceAll('疼', '痛'))

const everydayWords = () => aisles.flatMap(({ classes }) => classes.flatMap(({ words }) => words.split(' ')))

const everySymptom = new Set<string>()

const DENIED = /(没有|无(?!缘))[^，。,;；\s]*/g

/** What somebody feels, not what he says he doesn't. The longest names first, so that "偏头痛" is not heard as "头痛". */
export function symptomsIn(text: string): string[] {
  if (!everySymptom.size) for (const word of everydayWords().sort((one, other) => other.length - one.length)) everySymptom.add(word)
  let rest = text.replace(DENIED, '')
  return [...everySymptom].filter((word) => {
    const said = [word, word.replace('痛', '疼')].find((form) => rest.includes(form))
    if (said) rest = rest.replaceAll(said, '，')
    return !!said
  })
}

/** Of a baby, whose age is told in months; how long something lasts is told so too. */
const monthsIn = (text: string, isAsked: boolean) =>
  /(\d{1,2})\s*个?月(大|龄)/.exec(text) ??
  /(?:宝宝|孩子|婴儿|儿子|女儿)\D{0,3}(\d{1,2})\s*个月(?!了)/.exec(text) ??
  (isAsked ? /^\D{0,3}(\d{1,2})\s*个月(?!了)/.exec(text) : null)

function ageIn(text: string, isAsked: boolean): number | undefined {
  const months = monthsIn(text, isAsked)
  if (months) return Number(months[1]) / 12
  const years = /(\d{1,3})\s*(周?岁|歲)/.exec(text) ?? (isAsked ? /(?<![\d.])(\d{1,3})(?![\d.]|\s*(度|℃|天|个|周|月|次|片|粒|袋))/.exec(text) : null)
  const age = years && Number(years[1])
  return age !== null && age < 120 ? age : undefined
}

const EXPECTING = /怀孕|孕妇|孕期|有孕|备孕|哺乳|喂奶/
const NOT_EXPECTING = /(没有?|不是|不在|未)(怀孕|孕妇|孕期|备孕|哺乳)/

const NOTHING = /(没有?|无|不)[^，。,;；]{0,4}过敏|过敏.{0,2}(没有|无)/

/** A bare "no" counts when the question has been asked. */
function allergiesIn(text: string, isAsked: boolean): string | undefined {
  if (NOTHING.test(text) || (isAsked && /(^|[，,\s。])(没有|没|无|都没有)($|[，,\s。的])/.test(text))) return ''
  return /对(.{1,12}?)过敏/.exec(text)?.[1] ?? /(青霉素|头孢|磺胺|阿司匹林|布洛芬).{0,3}过敏/.exec(text)?.[1]
}

/** Remembers whatever a text tells of the patient. */
export function takeNotes(notes: Notes, text: string) {
  const isAsked = notes.symptoms.length > 0
  const allergies = allergiesIn(text, isAsked)
  const age = ageIn(text, isAsked)
  if (age !== undefined) notes.age = age
  if (EXPECTING.test(text)) notes.isExpecting = !NOT_EXPECTING.test(text)
  if (allergies !== undefined) notes.allergies = allergies
  // An allergy to medicines is no symptom.
  const symptoms = symptomsIn(allergies === undefined ? text : text.replace(/[^，。,;；]*过敏[^，。,;；]*/, ''))
  if (symptoms.length) notes.symptoms = symptoms
  return symptoms.length > 0
}
