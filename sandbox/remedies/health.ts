import type { Patient } from '../../contract/records/patient'
import type { Condition } from '../catalogue/family'
import { allergiesIn } from './allergies'
import { conditionsIn } from './conditions'

/** What speaks against a medicine for somebody, as far as he has told it. */
export interface Health {
  /** What he must not take, as he wrote it; empty when there is nothing. */
  allergies?: string
  conditions: Condition[]
}

const expecting: Record<number, Condition> = { 1: '怀孕或备孕', 2: '怀孕或备孕', 3: '哺乳' }

/** By a patient's record and what he has said since. */
export function healthOf(patient: Patient, said = ''): Health {
  const { is_liver, is_kidney, is_fetation, taozi_allergy_desc, allergy_desc } = patient
  const told = [patient.medical_history_desc, patient.history_desc, patient.symptom, said].join('，')
  const conditions = conditionsIn(told)
  if (Number(is_liver)) conditions.push('肝病')
  if (Number(is_kidney)) conditions.push('肾病')
  if (Number(is_fetation)) conditions.push(expecting[Number(is_fetation)]!)
  return { conditions, allergies: [taozi_allergy_desc, allergy_desc, allergiesIn(told, false)].filter(Boolean).join(',') }
}
