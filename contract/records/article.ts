export interface Article {
  title: string
  /** HTML */
  content: string
}

/** An article as lists name it. */
export interface ArticleEntry {
  id: number | string
  title: string
}
