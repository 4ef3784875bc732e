import type { Patient } from '@contract/records/patient'
import { fetationText } from '@/domain/patients/answers'
import { ageOf, needsWeight, sexText } from '@/domain/patients/identity'

/** What the doctor will be told, for the user to look over. */
export interface Summary {
  id: Patient['id']
  userinfo: string
  fetation: string
  medical: string
  allergy: string
  mainSuit: string
  /** Unknown when the identity number cannot be read. */
  actualAge?: number
  guardian_name: string
}

type Person = Pick<
  Patient,
  'id' | 'name' | 'sex' | 'age' | 'weight' | 'card_no' | 'is_fetation' | 'guardian_name' | 'symptom'
>

export function summaryOf(person: Person, medical: string, allergy: string): Summary {
  const { id, name, sex, age, weight, is_fetation, guardian_name, symptom } = person
  // The server may know somebody without a number.
  const card_no = person.card_no ?? ''
  const kilograms = needsWeight(Number(age)) && Number(weight) ? `${weight}kg` : ''
  return {
    id,
    userinfo: ` ${name} ${sexText(sex)} ${age}岁 ${kilograms} ${card_no} `,
    fetation: fetationText(is_fetation),
    medical: medical || '无',
    allergy: allergy || '无',
    mainSuit: symptom,
    actualAge: ageOf(card_no),
    guardian_name: guardian_name ?? '',
  }
}

/** Each finding once, however the server has joined them. */
const joined = (...lists: (string | false | undefined)[]) =>
  [...new Set(lists.flatMap((list) => (list || '').split(',')).filter(Boolean))].join(',')

/** Of a patient as the server knows him. */
export function summaryOfRecord(patient: Patient): Summary {
  const { is_liver, is_kidney, is_medical_history, medical_history_desc, history_desc } = patient
  const { is_allergy, taozi_allergy_desc, allergy_desc } = patient
  return summaryOf(
    patient,
    joined(
      Number(is_liver) > 0 && '肝功能异常',
      Number(is_kidney) > 0 && '肾功能异常',
      ...(Number(is_medical_history) ? [medical_history_desc, history_desc] : []),
    ),
    Number(is_allergy) ? joined(taozi_allergy_desc, allergy_desc) : '',
  )
}
