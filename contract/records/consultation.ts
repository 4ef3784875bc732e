/** An entry of the guide to medicines by symptom. */
interface Symptom {
  id: number
  parent_id: number
  class_name: string
  /** When to see a doctor. */
  doctor_proposal: string
  /** What helps beside medicines. */
  life_proposal: string
}

export interface SymptomGroup {
  id: number
  class_name: string
  child?: Symptom[] | null
}

/** One thing that medicines do against a symptom, with goods that do it. */
export interface SymptomEffect {
  effect: string
  product_ids: { id: number; name: string }[]
}

export interface Department {
  department_name: string
  department_img: string
}
