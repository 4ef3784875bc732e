import { readPage, type ReceivedPage } from '@/domain/decoratedPages/receivedPage'
import { getStorage, setStorage } from '@/platform/storage'

const KEY = 'INDEX_DATA'

/** The home page as it last came, to be drawn until the server answers. */
export function storedPage() {
  try {
    return readPage(JSON.parse(getStorage<string>(KEY)))
  } catch {
    return undefined
  }
}

export const storePage = (page: ReceivedPage) => setStorage(KEY, JSON.stringify(page))
