import { contentOf } from '@/domain/decoratedPages/countdowns'
import { fetchPage, readPage, type ReceivedPage } from '@/domain/decoratedPages/receivedPage'
import { getStorage, setStorage } from '@/platform/storage'
import { whenIdle } from '@/utils/whenIdle'

const KEY = 'INDEX_DATA'
/** The server knows the home page by this number too. */
export const HOME = -1

const storedToken = () => getStorage<string>('ACCESS_TOKEN')

/** What has just come, and for which login: a phone takes longer than a frame to remember it. */
let latest: { page: ReceivedPage; token: string } | undefined

/** The home page as it last came, to be drawn until the server answers. */
export function storedPage() {
  if (latest?.token === storedToken()) return latest.page
  try {
    return readPage(JSON.parse(getStorage<string>(KEY)))
  } catch {
    return undefined
  }
}

function remember() {
  // A login that has ended meanwhile has taken along all that was kept.
  if (latest?.token === storedToken()) setStorage(KEY, JSON.stringify(latest.page))
  latest = undefined
}

/** Answers whether the page has changed since it last came. `token` is the login that it was asked for with. */
export function storePage(page: ReceivedPage, token: string) {
  const kept = storedPage()
  if (kept === page || (kept && contentOf(kept) === contentOf(page))) return false
  if (!latest) whenIdle(remember)
  latest = { page, token }
  return true
}

let coming: { token: string; page: Promise<ReceivedPage | undefined> } | undefined

/** Sends for the page while the start page still shows. */
export function prefetchHome() {
  const early = { token: storedToken(), page: fetchPage(HOME) }
  coming = early
  void early.page.then((page) => {
    // A home page that is open already keeps it itself.
    if (page && coming === early && early.token === storedToken()) storePage(page, early.token)
  })
}

/** What has been on its way since the launch serves once, and whoever was logged in then. */
export async function fetchHome() {
  const early = coming?.token === storedToken() ? coming.page : undefined
  coming = undefined
  return (await early) ?? fetchPage(HOME)
}
