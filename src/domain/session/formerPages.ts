import { getUrlParam } from '@/domain/links/getUrlParam'
import { closePages, getPages, pagesAtRest, topPage, type FormerPage } from '@/platform/pages'
import { loginStore } from '@/store/login'
import { isLoginPage } from './afterLogin'

const HOME = '/pages/index/index'

const isOnlyHis = ({ entry, link }: FormerPage) => !!entry.ownOptions?.some((name) => getUrlParam(link, name))

/**
 * Closes what was open to another user before, hidden tabs too: nobody could name all that he has typed, chosen and seen
 * there. Answers the link to open in place of the page in front, if that was one of them. He is logged in until then, or
 * those pages would take him for a visitor and ask anew in his name.
 */
export async function closeFormerPages(userId: number): Promise<string | undefined> {
  // A page on its way is his, too.
  await pagesAtRest()
  const { userId: present } = loginStore
  const former = present ? { userId: present, until: performance.now() } : loginStore.former
  if (!former.userId || former.userId === userId) return undefined
  const isHis = ({ openedAt }: FormerPage) => openedAt <= former.until
  const front = topPage()
  await closePages((page) => isHis(page) && !isLoginPage(page))
  for (const page of getPages()) {
    if (page.replaced && isHis(page.replaced) && isOnlyHis(page.replaced)) page.replaced = undefined
  }
  if (!front || isLoginPage(front) || !isHis(front)) return undefined
  return isOnlyHis(front) ? HOME : front.link
}
