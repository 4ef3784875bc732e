/** The app's own key-value store. Values keep their type; what is missing or broken reads as the empty text. */

const PREFIX = 'app:'

export function getStorage<Value>(key: string): Value | '' {
  const text = localStorage.getItem(PREFIX + key)
  if (text === null) return ''
  try {
    return JSON.parse(text)
  } catch {
    return ''
  }
}

export function setStorage(key: string, value: unknown) {
  const text = JSON.stringify(value)
  if (text === undefined) removeStorage(key)
  else localStorage.setItem(PREFIX + key, text)
}

export const removeStorage = (key: string) => localStorage.removeItem(PREFIX + key)

export const clearStorage = () => storedKeys().forEach(removeStorage)

export function storageInfo() {
  const keys = storedKeys()
  const sizes = keys.map((key) => new Blob([key, localStorage.getItem(PREFIX + key) ?? '']).size)
  return { keys, currentSize: sizes.reduce((sum, size) => sum + size, 0) }
}

const storedKeys = () =>
  Array.from({ length: localStorage.length }, (_, index) => localStorage.key(index) ?? '')
    .filter((key) => key.startsWith(PREFIX))
    .map((key) => key.slice(PREFIX.length))
