import { closePages, getPages, pagesAtRest, topPage, type Page } from '@/platform/pages'
import { loginStore } from '@/store/login'
import { isLoginPage } from './afterLogin'

const HOME = '/pages/index/index'

/**
 * Closes what was open to another user before, hidden tabs too: nobody could name all that he has typed, chosen and seen
 * there. Answers the link to open in place of the page in front, if that was one of them.
 */
export async function closeFormerPages(userId: number): Promise<string | undefined> {
  if (loginStore.userId !== userId) loginStore.SET_USER(0)
  const { former } = loginStore
  if (!former.userId || former.userId === userId) return undefined
  const isHis = (page: Page) => page.openedAt <= former.until && !isLoginPage(page)
  const isOnlyHis = ({ entry, options }: Page) => !!entry.ownOptions?.some((name) => name in options)
  await pagesAtRest()
  const front = topPage()
  await closePages(isHis)
  for (const page of getPages()) {
    if (page.replaced && isHis(page.replaced) && isOnlyHis(page.replaced)) page.replaced = undefined
  }
  if (!front || topPage()) return undefined
  return isOnlyHis(front) ? HOME : front.link
}
