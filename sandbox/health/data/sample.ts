import type { Privacy } from '../../../contract/records/work'
import type { Tone } from '../../pictures/colours'
import type { Subject } from '../../pictures/scenes'
import type { FilmName } from '../../films'

interface Sample {
  id: number
  /** Of its author; 0 = the platform. */
  by: number
  title: string
  text: string
  hoursAgo: number
  /** Before this world's users add theirs. */
  likes: number
  /** Its column, see navs.ts. */
  nav?: number
  topic?: number
  goods?: number
  isPinned?: true
  privacy?: Privacy
  isDraft?: true
  refusedFor?: string
  takenDownFor?: string
}

/** Its text becomes HTML, see `toHtml`. */
export interface ArticleSample extends Sample {
  kind: 'article'
  scene: [Subject, Tone]
  film?: FilmName
}

interface NotesSample extends Sample {
  kind: 'pictures'
  /** Of the first picture; a draft may have none. */
  scene?: [Subject, Tone]
  /** Further pictures: each a heading and its points. */
  notes?: [heading: string, ...points: string[]][]
}

interface FilmSample extends Sample {
  kind: 'film'
  film: FilmName
}

export type WorkSample = ArticleSample | NotesSample | FilmSample
