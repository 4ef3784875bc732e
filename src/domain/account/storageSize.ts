import { removeStorage, storageInfo } from '@/platform/storage'
import { OPEN_DRAWS, OPEN_HARVESTS, OPEN_SUBMITS } from '@/store/ownEntries'

const KILO = 1024

const cut = (size: number) => Math.floor(size * 100) / 100

/** Such as "1.5 KB"; empty for next to nothing. */
export function formatStorageSize(bytes: number) {
  if (bytes < 10) return ''
  if (bytes < KILO) return `${bytes} B`
  return bytes < KILO * KILO ? `${cut(bytes / KILO)} KB` : `${cut(bytes / KILO / KILO)} M`
}

export const getStorageSize = () => formatStorageSize(storageInfo().currentSize)

const kept = new Set(['ACCESS_TOKEN', 'USER_INFO', 'WGT_version', OPEN_SUBMITS, OPEN_DRAWS, OPEN_HARVESTS])

/** Forgets everything but the login and what must not be forgotten. */
export const clearStoredCache = () => storageInfo().keys.filter((key) => !kept.has(key)).forEach(removeStorage)
