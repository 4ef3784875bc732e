type Code = number | string

/** A person for whom the user buys prescription medicines or asks a doctor. */
export interface Patient {
  id: number | string
  name: string
  card_type: number
  card_no: string
  phone: string
  /** 0 male, 1 female */
  sex: Code
  birth: string
  age: number
  /** In kilograms. */
  weight: number | string
  guardian_name: string
  guardian_card_no: string
  /** 0 normal, 1 abnormal */
  is_liver: Code
  is_kidney: Code
  is_medical_history: Code
  /** Items joined by ",". */
  medical_history_desc: string
  history_desc: string
  is_allergy: Code
  allergy_id: string
  allergy_desc: string
  taozi_allergy_desc?: string
  /** 0 none, 1 preparing for pregnancy, 2 pregnant, 3 breast-feeding */
  is_fetation: Code
  symptom: string
  is_default?: number
  /** "1" once name and number are verified. */
  is_certification?: Code
}

/** A medicine that people are known not to bear. */
export interface AllergyEntry {
  /** "0" stands for any other, which is told in words. */
  id: Code
  name: string
}
