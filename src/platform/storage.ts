/** The app's own key-value store. Values keep their type; what is missing or broken reads as the empty text. */

const PREFIX = 'app:'

/** What a full phone has no room for lasts until the app ends; then its former value counts again. */
const unkept = new Map<string, string>()

const textOf = (key: string) => unkept.get(key) ?? localStorage.getItem(PREFIX + key)

export function getStorage<Value>(key: string): Value | '' {
  const text = textOf(key)
  if (text === null) return ''
  try {
    return JSON.parse(text)
  } catch {
    return ''
  }
}

export function setStorage(key: string, value: unknown) {
  const text = JSON.stringify(value)
  if (text === undefined) return removeStorage(key)
  try {
    localStorage.setItem(PREFIX + key, text)
    unkept.delete(key)
  } catch {
    unkept.set(key, text)
  }
}

export function removeStorage(key: string) {
  unkept.delete(key)
  localStorage.removeItem(PREFIX + key)
}

export const clearStorage = () => storedKeys().forEach(removeStorage)

export function storageInfo() {
  const keys = storedKeys()
  const sizes = keys.map((key) => new Blob([key, textOf(key) ?? '']).size)
  return { keys, currentSize: sizes.reduce((sum, size) => sum + size, 0) }
}

function storedKeys() {
  const kept = Array.from({ length: localStorage.length }, (_, index) => localStorage.key(index) ?? '')
    .filter((key) => key.startsWith(PREFIX))
    .map((key) => key.slice(PREFIX.length))
  return [...new Set([...kept, ...unkept.keys()])]
}
