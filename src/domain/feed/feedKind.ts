import type { WorkDetail } from '@contract/records/work'

/** In rpx, on a phone with a home indicator and on others. */
type Edge = [notched: number, other: number]

/** In what the players of works differ. */
export interface FeedKind {
  /** From the window's bottom. */
  edges: {
    /** Where the works end. */
    deleteHeight: Edge
    /** The line that shows how far a film has come. */
    inputBottom: Edge
    text: Edge
    time: Edge
    /** From the work's bottom. */
    pictureMarks: Edge
  }
  author: 'author_name' | 'author_name_hide'
  /** Stands before the words that fold the text. */
  foldMark: string
  /** How long a notice shows, in ms. */
  noticeTime: number
  /** A film goes on at the whole second below the finger. */
  seeksSeconds?: boolean
  /** Whose the works are, under the text. */
  hasStatement?: boolean
  /** Says that the end is reached at each move on the last work, and not when that work comes. */
  endsAtEachMove?: boolean
}

const usual = { author: 'author_name', foldMark: '\u00a0', noticeTime: 2000, seeksSeconds: true, hasStatement: true } as const

/** Over the app's own tabs. */
export const tabFeed: FeedKind = {
  ...usual,
  edges: { deleteHeight: [158, 98], inputBottom: [158, 98], text: [178, 125], time: [200, 140], pictureMarks: [10, 10] },
}

export const detailsFeed: FeedKind = {
  ...usual,
  edges: { deleteHeight: [80, 98], inputBottom: [80, 40], text: [98, 58], time: [110, 70], pictureMarks: [10, 10] },
}

export const searchFeed: FeedKind = {
  edges: { deleteHeight: [98, 98], inputBottom: [128, 98], text: [148, 125], time: [140, 140], pictureMarks: [25, 10] },
  author: 'author_name_hide',
  foldMark: '',
  noticeTime: 3000,
  endsAtEachMove: true,
}

/** What a player needs of a list of works. */
export interface FeedList {
  readonly rows: WorkDetail[]
  readonly more: () => Promise<unknown>
  readonly loading: boolean
  /** Of all pages; missing where only the loaded ones count. */
  readonly total?: number
}
