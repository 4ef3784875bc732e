import type { Amount } from '@contract/records/goods'
import type { AttentionType } from '@contract/records/work'
import { collects, comments, likes, relations, type Mark } from '@/store/community'
import { thisMoment } from '@/store/facts'
import { isSet } from '@/utils/flags'

/** What any list may tell of a work. */
export interface ToldWork {
  id: number | string
  is_like?: number | string
  /** Some lists name the same so. */
  is_give?: number | string
  give_num?: Amount
  is_collect?: number | string
  collection_num?: Amount
  comment_num?: Amount
  author_id?: number
  /** Of the author; lists that mix works with goods mean something else by it and name no author. */
  type?: number | string
}

const flagIn = (flag: number | string | undefined) => (flag === undefined ? undefined : isSet(flag))

const likeIn = (work: ToldWork): Mark => ({ isOn: flagIn(work.is_like ?? work.is_give), count: counted(work.give_num, 0) })
const collectIn = (work: ToldWork): Mark => ({ isOn: flagIn(work.is_collect), count: counted(work.collection_num, 0) })

export function learnWorks(works: ToldWork[], asked: number) {
  for (const work of works) {
    likes.learn(work.id, likeIn(work), asked)
    collects.learn(work.id, collectIn(work), asked)
    comments.learn(work.id, { count: work.comment_num }, asked)
    if (work.author_id !== undefined && work.type) {
      relations.learn(work.author_id, { type: Number(work.type) as AttentionType }, asked)
    }
  }
}

/** For pages to offer: a work above them goes, as its reader left it. */
export const articleBack = (work: ToldWork) => learnWorks([work], thisMoment())

/** How a work stands now, whenever the list came that holds it. */
export const likeOf = (work: ToldWork): Mark => ({ ...likeIn(work), ...likes.of(work.id) })
export const collectOf = (work: ToldWork): Mark => ({ ...collectIn(work), ...collects.of(work.id) })
export const commentsOf = (work: ToldWork): Amount => counted(comments.of(work.id)?.count ?? work.comment_num, 0) ?? 0

/** A record with all that its reader and others have changed since it came. */
export function asLeft<Work extends ToldWork>(work: Work): Work {
  const like = likeOf(work)
  const collect = collectOf(work)
  return {
    ...work,
    is_like: like.isOn ? 1 : 2,
    give_num: like.count,
    is_collect: collect.isOn ? 1 : 2,
    collection_num: collect.count,
    comment_num: commentsOf(work),
    type: relations.of(work.author_id ?? '')?.type ?? work.type,
  }
}

/** Large counts come in words, such as 1.2万, and stay as they are. */
export const counted = (count: Amount | undefined, by: number) =>
  Number.isNaN(Number(count)) ? count : Math.max(0, Number(count) + by)

export const countComments = (work: ToldWork, by: number) =>
  comments.change(work.id, { count: counted(commentsOf(work), by) })
