/*
 * Finds works by their title, text or author's name among those that the reader may see listed.
 * Works of equal value stay the newest first, because sorting keeps the order of listedWorks.
 */
import { authorOf } from './people'
import { listedWorks, type Reader } from './visibility'
import type { Work } from './work'

/**
 * Keeps a search for 'p' from finding the tags; the blank stops neighbouring paragraphs from
 * growing together into one word.
 */
const withoutMarkup = (html: string) => html.replace(/<[^>]*>/g, ' ')

/** Works with the words in their title come before those that only speak of them. */
export function searchWorks(reader: Reader, keyword: string, articles?: boolean): Work[] {
  const wanted = keyword.toLowerCase()
  if (!wanted) return []
  const has = (text: string) => text.toLowerCase().includes(wanted)
  const told = (work: Work) => {
    if (has(work.title)) return 2
    return has(work.isArticle ? withoutMarkup(work.content) : work.content) || has(authorOf(reader.world, work.authorId).name) ? 1 : 0
  }
  return listedWorks(reader, ({ isArticle }) => articles === undefined || isArticle === articles)
    .map((work) => ({ work, value: told(work) }))
    .filter(({ value }) => value)
    .sort((one, other) => other.value - one.value)
    .map(({ work }) => work)
}
