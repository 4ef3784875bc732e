/*
 * Decides whether medicines may be prescribed to a patient. The complaint is looked at first,
 * since a dangerous one refuses everything; then each medicine is held against the patient's age
 * and record, and the first objection ends the check.
 */
import type { Patient } from '../../contract/records/patient'
import type { Family } from '../catalogue/family'
import { heart } from '../drugGuide/data/heart'
import { drugs } from '../drugGuide/drugs'
import type { Article } from '../pricing/articles'
import { GROWN_UP } from '../remedies/advice'
import { objectionTo } from '../remedies/health'
import { hear, isDangerous } from '../remedies/hearing'
import { recordOf } from '../remedies/record'
import { refuse } from '../serve'

/**
 * True if the drug guide keeps a drug of this very family object in the heart aisle.
 */
const isForGrownUps = (family: Family) => drugs().some((drug) => drug.family === family && drug.aisle === heart)

/** The doctor prescribes what was ordered, unless the patient's record speaks against it. What it leaves out forbids nothing. */
export function checkPrescription(patient: Patient, medicines: Article[]) {
  if (isDangerous(patient.symptom)) refuse('主诉提示可能有危险，请马上拨打120。如已就医，请修改用药人的主诉。')
  const told = hear(recordOf(patient), patient.symptom)
  for (const { goods } of medicines) {
    // Somebody exactly `GROWN_UP` years old passes. Age is judged first, so `objectionTo` is asked
    // only when age is no obstacle.
    const isTooYoung = patient.age < GROWN_UP && isForGrownUps(goods.family)
    const objection = isTooYoung ? `未满${GROWN_UP}岁` : objectionTo(goods.family, told)
    if (objection) refuse(`${goods.family.name}不适合${patient.name}（${objection}），请更换药品，或先问医生。`)
  }
}
