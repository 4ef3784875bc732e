import type { InquiryCard, InquiryMedicine } from '../../contract/records/inquiry'
import type { Patient } from '../../contract/records/patient'
import type { Goods } from '../catalogue/goods'
import { attrText } from '../offers/records'
import { GROWN_UP } from '../remedies/advice'
import { consult, isFarewell } from '../remedies/consulting'
import { recordOf } from '../remedies/record'
import { kindOf } from '../remedies/together'
import type { World } from '../world'

/** What a doctor says and hands over, in this order. */
export interface DoctorTurn {
  says: (string | InquiryCard)[]
  prescribed?: { goods: Goods; diagnosis: string }
  ends?: boolean
  /** What he has prescribed before holds no more. */
  revokes?: boolean
}

/** The app puts it before the complaint. */
const DEPARTMENT = /^\(.{1,8}问诊\)/
/** Who names what he takes has named no complaint. */
const MEDICINE = /药$|头孢|抗生素/
/** 续 as in 续方, and no 持续 or 连续. */
const RENEWS = /(?<![持连])续/

const medicine = ({ id, family, variants }: Goods): InquiryMedicine => ({
  medicineName: family.name,
  specification: attrText(variants[0]!),
  goodsID: id,
})

/** `told`: all that the patient has said in this inquiry, the latest last. After a danger sign nothing is prescribed in it. */
export function replyTo(world: World, patient: Patient, told: string[]): DoctorTurn {
  const found = consult(world, recordOf(patient), [patient.symptom.replace(DEPARTMENT, ''), ...told])
  if ('says' in found) {
    return { says: [found.says], revokes: !found.isAdvised, ends: found.isAdvised && isFarewell(told.at(-1)!) }
  }

  const { goods, besides, symptoms } = found
  // Who asks for the medicine that he always takes may name nothing else.
  const diagnosis = symptoms.filter((name) => !MEDICINE.test(name)).join('、') || goods.family.words[0]!
  const { care, children, mothers } = kindOf(goods)
  const isRenewal = [patient.symptom, ...told].some((text) => RENEWS.test(text))
  const dealSuggestion = patient.age < GROWN_UP ? children : care + (Number(patient.is_fetation) ? mothers : '')
  return {
    says: [
      `了解了，考虑“${diagnosis}”，我给${patient.name}开了${goods.family.name}，请按处方使用。${isRenewal ? '如与平时吃的不同，请不要买，先问原来的医生。' : ''}`,
      ...(besides.length ? [{ childType: 'recommandMedicine', data: { medicines: JSON.stringify(besides.map(medicine)) } } as const] : []),
      { childType: 'stampPass', data: { patientName: patient.name, diagnosis } },
      { childType: 'inquirySummary', data: { dealSuggestion } },
    ],
    prescribed: { goods, diagnosis },
    revokes: true,
  }
}
