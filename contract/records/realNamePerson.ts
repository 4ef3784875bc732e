/** Somebody who uses or buys restricted medicines, known by name and identity number. */
export interface RealNamePerson {
  id: number
  full_name: string
  id_card: string
  /** 0 male, 1 female */
  sex: number
  age: number
}

export type RealNameReply = Pick<RealNamePerson, 'id' | 'sex' | 'age'>

/** What the registration for restricted medicines starts with. */
export interface RealNameChoices {
  symptom: string[]
  /** `type`: 1 uses the medicine, 2 buys it. */
  list: (RealNamePerson & { type: number })[]
}
