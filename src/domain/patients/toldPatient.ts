/*
 * Keeps what a conversation has learnt of a new patient and turns it into the record to be stored.
 * The opening lines are tested by `canBeChecked`, the later answers are changed through `choose`
 * and tested by `problemOfFindings`, and `toldRecord` puts everything together. Liver and kidney
 * trouble are chosen among the histories here, but stored in fields of their own.
 */
import type { AllergyEntry } from '@contract/records/patient'
import { historyNames } from './answers'
import { isOtherMissing, namedFindings, OTHER, toggle, type Findings, type YesNo } from './findings'
import { CARD_LENGTH, needsGuardian, needsWeight } from './identity'
import { readIDCard } from '@contract/wire/idCard'

/** One of the answers to choose from; it goes with no other. */
const NONE = '无'
const LIVER = '肝功能异常'
const KIDNEY = '肾功能异常'
export const toldHistories = [NONE, LIVER, KIDNEY, ...historyNames]

export const noAllergy: AllergyEntry = { id: '-1', name: NONE }

/**
 * There is no `has`: `hasAny` derives it from whether `NONE` is chosen.
 */
export type ToldFindings = Omit<Findings, 'has'>

/** What a conversation learns of a new patient: a few lines first, the rest by questions. */
interface ToldPatient {
  name: string
  sex: YesNo
  card_no: string
  weight: string
  phone: string
  guardian_name: string
  guardian_card_no: string
  is_fetation: number
  history: ToldFindings
  allergy: ToldFindings
}

/**
 * Builds new lists at each call, since `choose` changes them in place and two patients must not
 * share one.
 */
export const nobodyYet = (): ToldPatient => ({
  name: '',
  sex: '0',
  card_no: '',
  weight: '',
  phone: '',
  guardian_name: '',
  guardian_card_no: '',
  is_fetation: 0,
  history: { chosen: [], other: '' },
  allergy: { chosen: [], other: '' },
})

/** Only a whole number tells who somebody is. */
export const holderOf = (cardNo: string) => (cardNo.length === CARD_LENGTH ? readIDCard(cardNo) : undefined)

/** Whether the lines are complete; the phone number is looked at when they are sent. */
export function canBeChecked({ name, card_no, weight, guardian_name, guardian_card_no }: ToldPatient) {
  // Undefined while the number is incomplete or unreadable, which ends the check. Otherwise age 5
  // needs weight and guardian, age 10 only the weight, age 30 neither.
  const age = holderOf(card_no)?.age
  if (!name.trim() || age === undefined) return false
  return (!needsWeight(age) || !!weight) && (!needsGuardian(age) || !!(guardian_name.trim() && guardian_card_no))
}

/**
 * Guardian details typed for an earlier number are blanked once the patient is too old to need
 * them.
 */
export const guardianOf = ({ card_no, guardian_name, guardian_card_no }: ToldPatient) =>
  needsGuardian(holderOf(card_no)?.age)
    ? { guardian_name: guardian_name.trim(), guardian_card_no }
    : { guardian_name: '', guardian_card_no: '' }

export function choose(findings: ToldFindings, name: string) {
  toggle(findings, name)
  // Keeps only what goes with the latest tap: '哮喘' after '无' leaves ['哮喘'], and '无' after any
  // others leaves ['无'].
  findings.chosen = findings.chosen.filter((one) => (one === NONE) === (name === NONE))
  // The filter can remove `OTHER` without a toggle of its own, so its words are cleared here.
  if (!findings.chosen.includes(OTHER)) findings.other = ''
}

export function problemOfFindings(findings: ToldFindings, missing: string) {
  if (!findings.chosen.length) return '请选择以下选项'
  return isOtherMissing(findings) ? missing : undefined
}

/** As the user would say it. */
export const spoken = (findings: ToldFindings) => [...namedFindings(findings), findings.other].filter(Boolean).join(',')

/**
 * An empty list gives '1' too, so `problemOfFindings` has to be asked first.
 */
const hasAny = ({ chosen }: ToldFindings): YesNo => (chosen.includes(NONE) ? '0' : '1')

/** What the server is asked to store. */
export function toldRecord(patient: ToldPatient, allergies: AllergyEntry[], symptom: string) {
  const { name, sex, card_no, weight, phone, is_fetation, history, allergy } = patient
  const { birthday = '', age } = holderOf(card_no) ?? {}
  // Choices of ['肝功能异常', '哮喘'] give `is_liver` '1' and `is_kidney` '0', and only '哮喘' stays in
  // `medical_history_desc`.
  const isTold = (finding: string): YesNo => (history.chosen.includes(finding) ? '1' : '0')
  return {
    ...{ name: name.trim(), sex, card_no, phone, symptom, card_type: 0 },
    birth: birthday,
    age: new Date().getFullYear() - Number(birthday.slice(0, 4)),
    weight: needsWeight(age) ? weight : '',
    ...guardianOf(patient),
    is_allergy: hasAny(allergy),
    allergy_id: allergy.chosen.map((chosen) => allergies.find((entry) => entry.name === chosen)?.id ?? '').join(','),
    allergy_desc: allergy.other,
    is_medical_history: hasAny(history),
    medical_history_desc: namedFindings(history)
      .filter((one) => ![NONE, LIVER, KIDNEY].includes(one))
      .join(','),
    history_desc: history.other,
    is_liver: isTold(LIVER),
    is_kidney: isTold(KIDNEY),
    is_fetation: String(is_fetation),
  }
}
