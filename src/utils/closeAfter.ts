import { navigateBack, topPage } from '@/platform/pages'
import { staysFor } from './staysFor'

/**
 * Closes a page that has done its work, once its last words are read. Whoever has gone on meanwhile stays where he is. Where
 * its user had left it before the work was done, the page in front looks again at once.
 */
export async function closeAfter(time: number, page = topPage(), pages = 1) {
  if (topPage() === page && !(await staysFor(time, page))) return
  await navigateBack(pages, page)
}
