import { wordHistory } from './wordHistory'

const history = wordHistory('latest_search')

/** What has been searched for on this phone, newest first; shops' own searches share it. */
export const searchHistory = history.words

/** A word that is known already keeps its place. */
export function rememberSearch(word: string) {
  if (word && !searchHistory().includes(word)) history.putFirst(word)
}

export const forgetSearches = history.forget
