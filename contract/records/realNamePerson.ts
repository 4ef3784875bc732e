/** Somebody who uses or buys restricted medicines, known by name and identity number. */
export interface RealNamePerson {
  id: number
  full_name: string
  id_card: string
  /** 0 male, 1 female */
  sex: number
  age: number
}
