import type { Privacy } from '../../contract/records/work'
import type { Medium } from '../uploads'
import { slice } from '../world'
import { sampleWorks } from './data'

/** A picture work, a film or an article. */
export interface Work {
  id: number
  /** The platform's own articles are HTML; what users write is plain text. */
  isArticle: boolean
  hasFilm: boolean
  /** 0 = the platform */
  authorId: number
  title: string
  content: string
  /** The pictures, or the film alone. */
  material: Medium[]
  /** A draft may lack one. */
  cover?: Medium
  /** 0 = none, here and below. */
  navId: number
  topicId: number
  goodsId: number
  privacy: Privacy
  isDraft: boolean
  isPinned: boolean
  /** Why the editors refused it, or took it down. */
  refusedFor: string
  takenDownFor: string
  time: number
  /** What it had before this world's users added theirs. */
  before: { likes: number; collects: number; shares: number }
  /** The editors that have written it, as they name themselves, the latest last. */
  editKeys: string[]
}

export const works = slice((world) => new Map(sampleWorks(world.begun).map((work) => [work.id, work])))

/** The editors look at each work as soon as it is there. */
export const isPublished = ({ isDraft, refusedFor, takenDownFor }: Work) => !isDraft && !refusedFor && !takenDownFor

export const workLink = ({ id, hasFilm }: Work) =>
  hasFilm
    ? `/pages/healthScience/healthVideo/healthVideo?articleId=${id}`
    : `/pages/healthScience/healthArticle/healthArticle?articleId=${id}`
