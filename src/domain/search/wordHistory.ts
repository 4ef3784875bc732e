import { getStorage, removeStorage, setStorage } from '@/platform/storage'

/** Words that were searched for on this phone, newest first. */
export function wordHistory(key: string) {
  const words = () => {
    const kept = getStorage<string[]>(key)
    return Array.isArray(kept) ? kept : []
  }
  return {
    words,
    putFirst: (word: string) => setStorage(key, [word, ...words().filter((other) => other !== word)]),
    forget: () => removeStorage(key),
  }
}
