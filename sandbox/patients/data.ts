/*
 * Holds the allergy choices, the starting values of a patient record and the sample patients of
 * two users. The records leave out sex, age, birth and allergy names, which patients.ts works out
 * whenever it sends a patient. It copies the samples per user before anything changes them.
 */
import type { AllergyEntry, Patient } from '../../contract/records/patient'

/**
 * A record refers to these ids in allergy_id, separated by commas. Id 0 stands for free text, so
 * its name is left out when the ids are turned into names.
 */
export const allergies: AllergyEntry[] = [
  { id: '1', name: '青霉素类' },
  { id: '2', name: '头孢类' },
  { id: '3', name: '磺胺类' },
  { id: '4', name: '阿司匹林' },
  { id: '5', name: '布洛芬' },
  { id: '6', name: '碘造影剂' },
  { id: '0', name: '+其他' },
]

/** What the server keeps; the rest follows from the identity number. */
export type StoredPatient = Omit<Patient, 'id' | 'sex' | 'age' | 'birth' | 'taozi_allergy_desc'> & { id: number }

/**
 * Spread first into a record, so that fields named after it win. The flags are the strings '0' and
 * '1', but is_default is a number, which the sorting and the default handling rely on.
 */
export const healthy = {
  card_type: 0,
  weight: '',
  guardian_name: '',
  guardian_card_no: '',
  is_liver: '0',
  is_kidney: '0',
  is_medical_history: '0',
  medical_history_desc: '',
  history_desc: '',
  is_allergy: '0',
  allergy_id: '',
  allergy_desc: '',
  is_fetation: '0',
  is_default: 0,
} satisfies Partial<StoredPatient>

/**
 * Keyed by user id, with one default patient in each list. Card numbers must be readable, because
 * sending a patient reads the holder from them without a null check.
 */
export const samplePatients: Record<number, StoredPatient[]> = {
  1001: [
    {
      ...healthy,
      id: 501,
      name: '林小满',
      card_no: '330199199205210429',
      phone: '13800001001',
      is_default: 1,
      is_certification: '1',
      symptom: '换季时反复打喷嚏、流清涕，早晚明显。',
    },
    {
      ...healthy,
      id: 502,
      name: '林果果',
      card_no: '330199202106010135',
      phone: '13800001001',
      weight: 19.5,
      guardian_name: '林小满',
      guardian_card_no: '330199199205210429',
      is_allergy: '1',
      allergy_id: '2',
      is_certification: '1',
      symptom: '咳嗽两天，夜里有痰，没有发热。',
    },
    {
      ...healthy,
      id: 503,
      name: '王桂兰',
      card_no: '330199195503180266',
      phone: '13800001013',
      is_medical_history: '1',
      medical_history_desc: '高血压,糖尿病',
      history_desc: '轻度骨质疏松',
      is_allergy: '1',
      allergy_id: '1',
      allergy_desc: '芒果',
      is_certification: '1',
      symptom: '血压控制平稳，需要续开平时服用的降压药。',
    },
    {
      ...healthy,
      id: 504,
      name: '林健国',
      card_no: '330199195307040151',
      phone: '13800001014',
      is_certification: '0',
      symptom: '膝关节酸痛，上下楼梯时明显。',
    },
  ],
  1002: [
    {
      ...healthy,
      id: 511,
      name: '周大勇',
      card_no: '330199196811020314',
      phone: '13800001002',
      is_default: 1,
      is_certification: '1',
      symptom: '餐后血糖偏高，按医嘱长期服药。',
    },
  ],
}
