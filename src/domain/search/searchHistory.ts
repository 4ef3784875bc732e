import { getStorage, removeStorage, setStorage } from '@/platform/storage'

const KEY = 'latest_search'

/** What has been searched for on this phone, newest first; shops' own searches share it. */
export function searchHistory(): string[] {
  const words = getStorage<string[]>(KEY)
  return Array.isArray(words) ? words : []
}

/** A word that is known already keeps its place. */
export function rememberSearch(word: string) {
  const words = searchHistory()
  if (word && !words.includes(word)) setStorage(KEY, [word, ...words])
}

export const forgetSearches = () => removeStorage(KEY)
