/** A field of interest that new users may choose. */
export interface Hobby {
  id: number
  name: string
  /** Address of its picture. */
  image: string
}
