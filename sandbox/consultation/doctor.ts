import type { InquiryCard, InquiryMedicine } from '../../contract/records/inquiry'
import type { Patient } from '../../contract/records/patient'
import type { Goods } from '../catalogue/goods'
import { answerTo, EMERGENCY, FEVERISH_BABY, isFeverishBaby } from '../doctorQuestions/doctor'
import { attrText } from '../offers/records'
import { adviceFor } from '../remedies/advice'
import { isExpecting } from '../remedies/conditions'
import { isDangerous } from '../remedies/danger'
import { healthOf } from '../remedies/health'
import { objectionTo } from '../remedies/objection'
import { symptomsIn } from '../remedies/symptoms'
import { kindOf, together } from '../remedies/together'
import type { World } from '../world'

/** What a doctor says and hands over, in this order. */
export interface DoctorTurn {
  says: (string | InquiryCard)[]
  prescribed?: { goods: Goods; diagnosis: string }
  ends?: boolean
  /** What he has prescribed before holds no more. */
  revokes?: boolean
}

const GROWN_UP = 14
/** The app puts it before the complaint. */
const DEPARTMENT = /^\(.{1,8}问诊\)/
/** Who names what he takes has named no complaint. */
const MEDICINE = /药$|头孢|抗生素/

export const greeting = (doctor: string, { name, symptom }: Patient): DoctorTurn => ({
  says: isDangerous(symptom)
    ? [EMERGENCY]
    : [`您好，我是${doctor}。${name}的情况我看到了：${symptom.replace(DEPARTMENT, '').replace(/[。.！!？?]+$/, '')}。`, '这种情况多久了？用过什么药？'],
})

const medicine = ({ id, family, variants }: Goods): InquiryMedicine => ({
  medicineName: family.name,
  specification: attrText(variants[0]!),
  goodsID: id,
})

function advise(world: World, patient: Patient, told: string): DoctorTurn {
  const known = symptomsIn(patient.symptom)
  const symptoms = known.length ? known : symptomsIn(told)
  if (!symptoms.length) return { says: ['请再具体说说哪里不舒服，比如咳嗽、胃痛、皮肤痒。'] }

  if (isFeverishBaby(patient.age, symptoms)) return { says: [FEVERISH_BABY] }
  const wanted = { symptoms, age: patient.age, ...healthOf(patient, told) }
  const [goods, ...besides] = together([...adviceFor(world, wanted, 'doctor').slice(0, 1), ...adviceFor(world, wanted)])
  // Who asks for the medicine that he always takes may name nothing else.
  const complaint = symptoms.filter((name) => !MEDICINE.test(name)).join('、')
  const diagnosis = complaint || goods?.family.words[0] || ''
  if (!goods) {
    const dealSuggestion = '就诊前注意休息，不要自行用药；如果加重，请尽快就医。'
    return { says: [`${complaint ? `“${complaint}”` : '开这种药'}需要当面检查，请到医院就诊。`, { childType: 'inquirySummary', data: { dealSuggestion } }] }
  }

  const { care, children, mothers } = kindOf(goods)
  const dealSuggestion = patient.age < GROWN_UP ? children : care + (wanted.conditions.some(isExpecting) ? mothers : '')
  const summary: InquiryCard = { childType: 'inquirySummary', data: { dealSuggestion } }

  const further: InquiryCard = {
    childType: 'recommandMedicine',
    data: { medicines: JSON.stringify(besides.map(medicine)) },
  }
  return {
    says: [
      `了解了，考虑“${diagnosis}”，我给${patient.name}开了${goods.family.name}，请按处方服用。`,
      ...(besides.length ? [further] : []),
      { childType: 'stampPass', data: { patientName: patient.name, diagnosis } },
      summary,
    ],
    prescribed: { goods, diagnosis },
  }
}

/** Who has taken what was prescribed may go on with it. */
function isUnfit({ family }: Goods, patient: Patient, told: string) {
  const { conditions, ...health } = healthOf(patient, told)
  return !!objectionTo(family, { ...health, conditions: conditions.filter((one) => one !== '已服退热止痛药') })
}

/**
 * `told`: all that the patient has said in this inquiry, the latest last; `prescribed`: what he was given before.
 * After a danger sign nothing is prescribed in it.
 */
export function replyTo(world: World, patient: Patient, told: string[], isAdvised: boolean, prescribed?: Goods): DoctorTurn {
  const all = told.join('，')
  if (isDangerous(`${patient.symptom}，${all}`)) return { says: [EMERGENCY], revokes: true }
  if (prescribed && isUnfit(prescribed, patient, all)) return { ...advise(world, patient, all), revokes: true }
  if (!isAdvised) return advise(world, patient, all)
  const text = told.at(-1) ?? ''
  return { says: [answerTo([{ type: 'text', text }], patient.symptom)], ends: /谢谢|多谢|再见/.test(text) }
}
