import type { PatientForm } from './patientForm'

const textsOf = (form: object) => new Map(Object.entries(form).map(([name, value]) => [name, JSON.stringify(value)]))

/** Fills the form with what the server tells, also once more later on: what has been changed in the form meanwhile stays. */
export function createFilling(form: PatientForm) {
  let begun = textsOf(form)
  return (told: PatientForm) => {
    const now = textsOf(form)
    Object.assign(form, Object.fromEntries(Object.entries(told).filter(([name]) => now.get(name) === begun.get(name))))
    begun = textsOf(told)
  }
}
