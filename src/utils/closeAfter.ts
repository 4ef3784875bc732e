import { navigateBack, topPage } from '@/platform/pages'

/** Closes a page that has done its work, once its last words are read. Whoever has gone on meanwhile stays where he is. */
export async function closeAfter(time: number, page = topPage(), pages = 1) {
  await new Promise((resolve) => setTimeout(resolve, time))
  await navigateBack(pages, page)
}
