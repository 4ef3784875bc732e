import { refuse, type UserCall } from '../serve'
import { slice, type World } from '../world'
import { works, type Work } from './work'

/** Their text may still stand in an editor on another phone. */
const deleted = slice(() => new Map<number, Work>())

export function deleteWork(world: World, work: Work) {
  works(world).delete(work.id)
  deleted(world).set(work.id, work)
}

export const newestKey = ({ editKeys }: Work) => editKeys.at(-1) ?? ''

/**
 * The work that an editor has `opened` or saved, and the one that its text replaces. They differ when the work has been
 * changed elsewhere meanwhile, or deleted: the text then stands apart, once however often it comes.
 */
export function editedWorks({ world, user, body }: UserCall): { opened?: Work; replaced?: Work } {
  const [id, key] = [body.number('id'), body.text('edit_key')]
  const isOwn = ({ isArticle, authorId }: Work) => !isArticle && authorId === user.id
  const there = [...works(world).values()].filter(isOwn)
  const isOpened = (work: Work) => (id ? work.id === id : !!key && work.editKeys.includes(key))
  const opened = [...there, ...deleted(world).values()].filter(isOwn).find(isOpened)
  if (id && !opened) refuse('作品不存在或已删除')
  if (opened && there.includes(opened) && [key, body.text('former_key')].includes(newestKey(opened))) return { opened, replaced: opened }
  return { opened, replaced: there.find((work) => !!key && newestKey(work) === key) }
}
