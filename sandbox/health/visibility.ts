import type { Call } from '../serve'
import { refuse } from '../serve'
import { attentionType } from './relations'
import { isPublished, works, type Work } from './work'

export type Reader = Pick<Call, 'world' | 'user'>

const MUTUAL = 1

function isOpenTo({ world, user }: Reader, { privacy, authorId }: Work) {
  if (!privacy || user?.id === authorId) return true
  return privacy === 1 && attentionType(world, user?.id, authorId) === MUTUAL
}

/** Authors see their own works whatever became of them. */
const maySee = (reader: Reader, work: Work) =>
  reader.user?.id === work.authorId || (isPublished(work) && isOpenTo(reader, work))

/** What lists, searches and topics may show to the reader, the newest first. */
export const listedWorks = (reader: Reader, fits: (work: Work) => boolean = () => true) =>
  [...works(reader.world).values()]
    .filter((work) => isPublished(work) && isOpenTo(reader, work) && fits(work))
    .sort((one, other) => other.time - one.time)

export function workFor(reader: Reader, id: number): Work {
  const work = works(reader.world).get(id)
  return work && maySee(reader, work) ? work : refuse('该内容已下架')
}

/** What the user may change. Articles are the editors' affair. */
export function ownWork({ world, user }: Reader, id: number): Work {
  const work = works(world).get(id)
  return work && !work.isArticle && user?.id === work.authorId ? work : refuse('作品不存在或已删除')
}
