import type { Patient } from '../../contract/records/patient'
import { nothingTold, type Told } from './told'

const RECORDED = ['过敏', '怀孕', '哺乳', '慢性病']

/** What a doctor knows of everybody beforehand, so that he need not ask. */
export const recorded: Told = { ...nothingTold, open: nothingTold.open.filter((matter) => !RECORDED.includes(matter)) }

const EXPECTING = ['', '备孕', '怀孕', '哺乳']

/** What a patient's record tells, but for his complaint. */
export const recordOf = (patient: Patient): Told => ({
  ...recorded,
  age: patient.age,
  allergies: [patient.taozi_allergy_desc, patient.allergy_desc].join(),
  history: [
    patient.medical_history_desc,
    patient.history_desc,
    Number(patient.is_liver) ? '肝病' : '',
    Number(patient.is_kidney) ? '肾病' : '',
    EXPECTING[Number(patient.is_fetation)],
  ].join(),
})
