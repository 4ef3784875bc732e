import type { Privacy, WorkForm } from '@contract/records/work'
import type { WorkFile } from './workFile'

export const MOST_PICTURES = 9

/** What its author has entered of a work. */
export interface WorkDraft {
  type: 'picture' | 'video' | undefined
  workTitle: string
  workContent: string
  /** The first one is the cover. */
  imgList: WorkFile[]
  film?: WorkFile
  isWide: boolean
  /** How the film begins. */
  firstFrame?: WorkFile
  /** In place of the first frame. */
  ownCover?: WorkFile
  topicId: number | string | null
  addTopic: string
  /** Null until it was chosen or loaded. */
  authorityStatus: Privacy | null
  goodsId: number | string
  goodsName: string
  /** The text that this one began with, as the server names it. */
  formerKey?: string
}

export const newDraft = (): WorkDraft => ({
  type: undefined,
  workTitle: '',
  workContent: '',
  imgList: [],
  film: undefined,
  isWide: false,
  firstFrame: undefined,
  ownCover: undefined,
  topicId: null,
  addTopic: '',
  authorityStatus: null,
  goodsId: '',
  goodsName: '',
})

export function draftOf(form: WorkForm): WorkDraft {
  const isFilm = Number(form.have_video) === 1
  const files = form.material_url.map(({ url, path }): WorkFile => ({ url, path }))
  return {
    type: isFilm ? 'video' : 'picture',
    workTitle: form.title ?? '',
    workContent: form.content ?? '',
    imgList: isFilm ? [] : files,
    film: isFilm ? files[0] : undefined,
    isWide: form.video_width > form.video_height,
    firstFrame: { url: form.cover_image, path: form.cover_image_path },
    ownCover: undefined,
    topicId: form.topic_id,
    addTopic: form.topic_name,
    authorityStatus: form.privacy,
    goodsId: form.goods?.id ?? '',
    goodsName: form.goods?.name ?? '',
    formerKey: form.edit_key,
  }
}

export const isUntouched = (draft: WorkDraft) =>
  !(draft.workTitle || draft.workContent || draft.imgList.length || draft.film || draft.goodsId)

export const coverOf = ({ ownCover, firstFrame }: WorkDraft) => ownCover ?? firstFrame

/** What has to be with the server before the work can be. */
export const filesOf = ({ type, imgList, film, ownCover }: WorkDraft) =>
  type === 'picture' ? imgList : [film, ownCover].filter((file) => !!file)

export type SaveType = 'publish' | 'draft'

const isDraftFlags: Record<SaveType, number> = { draft: 1, publish: 2 }

/** The work as the server takes it. */
export function saveWorksForm(draft: WorkDraft, saveType: SaveType) {
  const isFilm = draft.type === 'video'
  const material = (isFilm ? [draft.film] : draft.imgList).flatMap((file) => file?.path || [])
  return {
    title: draft.workTitle.trim(),
    content: draft.workContent.trim(),
    have_video: isFilm ? 1 : 0,
    ...Object.fromEntries(material.map((path, place) => [`material[${place}]`, path])),
    is_drafts: isDraftFlags[saveType],
    topic_id: draft.topicId || 0,
    // A draft may leave before its own cover has arrived.
    cover_image: (isFilm ? draft.ownCover?.path || draft.firstFrame?.path : material[0]) ?? '',
    privacy: draft.authorityStatus,
    goods_id: draft.goodsId,
    former_key: draft.formerKey,
  }
}
