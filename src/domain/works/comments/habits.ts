/** In what the comment sheets of the app differ. */
export interface CommentHabits {
  /** In ms. The next page waits so long once the reader has come near the list's end. */
  nextPageAfter: number
  /** Whoever has typed nothing sends that, and hears from the server. */
  sendsEmpty?: boolean
  /** A reply stays one when the keyboard goes before anything was typed. */
  keepsReply?: boolean
  /** What others have said grows dim while the reader writes. */
  dims?: boolean
  /** What stands under the list, if not the usual texts. */
  footer?: { loading: string; nomore: string }
  /** After a deletion the server is not asked for the work's new count. */
  countsItself?: boolean
}

export const articleHabits: CommentHabits = { nextPageAfter: 2000 }

export const filmHabits: CommentHabits = {
  nextPageAfter: 200,
  sendsEmpty: true,
  dims: true,
  footer: { loading: '正在加载', nomore: '没有更多了' },
}

/** Over the films that follow each other. */
export const feedHabits: CommentHabits = {
  nextPageAfter: 200,
  keepsReply: true,
  footer: filmHabits.footer,
  countsItself: true,
}

/** Among the results of a search for films. */
export const resultHabits: CommentHabits = { nextPageAfter: 2000, dims: true, countsItself: true }
