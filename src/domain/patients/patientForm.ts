/*
 * Carries a patient between the server's record and an editable form: `formOf` reads a record into
 * the form, `problemOf` names the first obstacle to saving, and `recordOf` builds what is sent.
 * The age read from the identity number decides in both checking and sending whether weight and
 * guardian matter.
 */
import type { AllergyEntry, Patient } from '@contract/records/patient'
import { mobilePattern } from '@/utils/phoneNumber'
import { isOtherMissing, namedFindings, noFindings, readFindings, yesNo, type Findings, type YesNo } from './findings'
import { ageOf, needsGuardian, needsWeight } from './identity'
import { checkIDCard } from '@contract/wire/idCard'

export interface PatientForm {
  name: string
  card_no: string
  phone: string
  sex: YesNo
  weight: string
  guardian_name: string
  guardian_card_no: string
  is_liver: YesNo
  is_kidney: YesNo
  history: Findings
  allergy: Findings
  /**
   * The yes-or-no question ahead of `is_fetation`. A stored state of 2 is read as '1' here and 2
   * below.
   */
  mayBeFetation: YesNo
  /** 0 none, 1 preparing for pregnancy, 2 pregnant, 3 breast-feeding */
  is_fetation: number
  symptom: string
  /**
   * `formOf` sets this to false even for a stored patient, so the notice has to be ticked again
   * for each form filled.
   */
  agreed: boolean
}

export const emptyPatientForm = (): PatientForm => ({
  name: '',
  card_no: '',
  phone: '',
  sex: '0',
  weight: '',
  guardian_name: '',
  guardian_card_no: '',
  is_liver: '0',
  is_kidney: '0',
  history: noFindings(),
  allergy: noFindings(),
  mayBeFetation: '0',
  is_fetation: 0,
  symptom: '',
  agreed: false,
})

/**
 * A weight of 0 becomes an empty field, which `problemOf` then reports as missing for a young
 * patient; absent guardian fields become empty texts.
 */
export function formOf(patient: Patient): PatientForm {
  const { name, card_no, phone, guardian_name, guardian_card_no, symptom } = patient
  const { is_medical_history, medical_history_desc, history_desc } = patient
  const { is_allergy, taozi_allergy_desc, allergy_desc } = patient
  return {
    name,
    card_no,
    phone,
    symptom,
    sex: yesNo(patient.sex),
    weight: Number(patient.weight) ? String(patient.weight) : '',
    guardian_name: guardian_name ?? '',
    guardian_card_no: guardian_card_no ?? '',
    is_liver: yesNo(patient.is_liver),
    is_kidney: yesNo(patient.is_kidney),
    history: readFindings(is_medical_history, medical_history_desc, history_desc),
    allergy: readFindings(is_allergy, taozi_allergy_desc, allergy_desc),
    mayBeFetation: yesNo(patient.is_fetation),
    is_fetation: Number(patient.is_fetation),
    agreed: false,
  }
}

/** The first thing that keeps a form from being saved. */
export function problemOf(form: PatientForm): string | undefined {
  if (!form.name.trim()) return '请填写患者姓名'
  if (!form.card_no) return '请填写身份证号码'
  if (!checkIDCard(form.card_no)) return '请填写正确的身份证号码'
  if (!mobilePattern.test(form.phone)) return '请填写正确的手机号'
  // Read only after the number has passed its check, as the next questions depend on it: at 14 a
  // weight is needed, at 6 a guardian as well, at 15 neither.
  const age = ageOf(form.card_no)
  if (needsWeight(age) && !form.weight) return '请填写患者体重'
  // A guardian's problem comes before those of health, so the messages are told one at a time.
  return (needsGuardian(age) ? guardianProblem(form) : undefined) ?? healthProblem(form)
}

function guardianProblem({ guardian_name, guardian_card_no }: PatientForm) {
  if (!guardian_name.trim()) return '请填写监护人姓名'
  if (!guardian_card_no) return '请填写监护人身份证号'
  return checkIDCard(guardian_card_no) ? undefined : '请填写正确的监护人身份证号码'
}

function healthProblem({ symptom, history, allergy, mayBeFetation, is_fetation, agreed }: PatientForm) {
  if (!symptom.trim()) return '请填写症状'
  // `has` is a text, and '0' would be truthy; hence the `Number`. A yes needs at least one choice,
  // and the next check asks for words if that choice is `OTHER`.
  if (Number(history.has) && !history.chosen.length) return '请选择疾病史'
  if (isOtherMissing(history)) return '请输入疾病史'
  if (Number(allergy.has) && !allergy.chosen.length) return '请选择过敏史'
  if (isOtherMissing(allergy)) return '请输入过敏史'
  if (Number(mayBeFetation) && !is_fetation) return '请选择孕哺情况'
  return agreed ? undefined : '请勾选注意说明'
}

/** Some forms store the ids of "none" and "other", which name no medicine. */
const isMedicine = ({ id }: AllergyEntry) => Number(id) > 0

/** What the server is asked to store, apart from the record's own id and age. */
export function recordOf(form: PatientForm, allergies: AllergyEntry[]) {
  const { history, allergy, symptom, phone, card_no, sex, is_liver, is_kidney, is_fetation } = form
  // Decides below what is left out: for an age of 30, a weight or guardian still standing in the
  // form is sent as undefined.
  const age = ageOf(card_no)
  // Chosen names are matched to the server's entries to get their ids. `OTHER` names no medicine;
  // its words travel in `allergy_desc`.
  const medicines = allergies.filter((entry) => isMedicine(entry) && allergy.chosen.includes(entry.name))
  return {
    name: form.name.trim(),
    card_no,
    phone,
    sex,
    weight: needsWeight(age) ? form.weight : undefined,
    guardian_name: needsGuardian(age) ? form.guardian_name.trim() : undefined,
    guardian_card_no: needsGuardian(age) ? form.guardian_card_no : undefined,
    is_liver,
    is_kidney,
    is_medical_history: history.has,
    is_allergy: allergy.has,
    symptom,
    is_fetation,
    card_type: 0,
    allergy_id: medicines.map(({ id }) => id).join(','),
    allergy_desc: allergy.other,
    medical_history_desc: namedFindings(history).join(','),
    history_desc: history.other,
  }
}
