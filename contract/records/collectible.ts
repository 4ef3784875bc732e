/** A medal-like picture that users collect. */
export interface Collectible {
  id: number
  image: string
  name: string
  content: string
  /** The user has it. */
  is_collectibles?: number | string
  /** When he has collected it, as text. */
  addtime?: string
}
