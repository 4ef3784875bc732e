export interface Article {
  title: string
  /** HTML */
  content: string
}
