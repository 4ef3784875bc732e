import type { InquiryCard, InquiryMedicine } from '../../contract/records/inquiry'
import type { Patient } from '../../contract/records/patient'
import type { Goods } from '../catalogue/goods'
import { answerTo, classFor, EMERGENCY } from '../doctorQuestions/doctor'
import { drugs } from '../drugGuide/drugs'
import { attrText } from '../offers/records'
import { adviceFor } from '../pharmacistChat/mind/advice'
import { isDangerous, symptomsIn } from '../pharmacistChat/mind/hearing'
import type { World } from '../world'

/** What a doctor says and hands over, in this order. */
export interface DoctorTurn {
  says: (string | InquiryCard)[]
  prescribed?: { goods: Goods; diagnosis: string }
  ends?: boolean
}

const GROWN_UP = 14
const FURTHER = 2

export const greeting = (doctor: string, { name, symptom }: Patient): DoctorTurn => ({
  says: isDangerous(symptom)
    ? [EMERGENCY]
    : [`您好，我是${doctor}。${name}的情况我看到了：${symptom.replace(/[。.！!？?]+$/, '')}。`, '这种情况多久了？用过什么药？'],
})

const medicine = ({ id, family, variants }: Goods): InquiryMedicine => ({
  medicineName: family.name,
  specification: attrText(variants[0]!),
  goodsID: id,
})

function advise(world: World, patient: Patient, text: string): DoctorTurn {
  const known = symptomsIn(patient.symptom)
  const symptoms = known.length ? known : symptomsIn(text)
  const kind = symptoms[0] && classFor(symptoms[0], patient.age)
  if (!kind) return { says: ['请再具体说说哪里不舒服，比如咳嗽、胃痛、皮肤痒。'] }

  const isExpecting = Number(patient.is_fetation) > 0
  // What pregnant women must not take is avoided like what somebody does not bear.
  const avoided = [patient.taozi_allergy_desc, patient.allergy_desc, isExpecting && '孕妇'].filter(Boolean).join(',')
  const notes = { symptoms, age: patient.age, allergies: avoided }
  const [goods, ...others] = [...adviceFor(world, notes, 'doctor').slice(0, 1), ...adviceFor(world, notes)]
  // Who asks for the medicine that he always takes may name nothing else.
  const diagnosis = symptoms.filter((name) => !name.endsWith('药')).join('、') || '复诊开方'
  if (!goods) {
    const dealSuggestion = '就诊前注意休息，不要自行用药；如果加重，请马上去急诊。'
    return { says: [`“${diagnosis}”需要当面检查，请到医院就诊。`, { childType: 'inquirySummary', data: { dealSuggestion } }] }
  }

  const kindOf = (one: Goods) => drugs().find(({ family }) => family && family === one.family)?.kind ?? kind
  const { care, children, mothers, name } = kindOf(goods)
  // Nothing goes beside a mixture, and never two medicines that work alike.
  const besides = care.includes('只选一种') ? [] : others.filter((one) => kindOf(one).name !== name).slice(0, FURTHER)
  const dealSuggestion = (patient.age < GROWN_UP ? children : care) + (isExpecting ? mothers : '')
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

export function replyTo(world: World, patient: Patient, text: string, isAdvised: boolean): DoctorTurn {
  if (isDangerous(text)) return { says: [EMERGENCY] }
  if (!isAdvised) return advise(world, patient, text)
  return { says: [answerTo([{ type: 'text', text }])], ends: /谢谢|多谢|再见/.test(text) }
}
