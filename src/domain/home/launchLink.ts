import { jumpPage } from '@/domain/links/jumpPage'
import { getStorage, setStorage } from '@/platform/storage'

const KEY = 'PLUS_RUNTIME_ARGUMENTS'

/** Opens the page that another app named when it called this one, once. Only registered pages open. */
export function followLaunchLink() {
  const link = getStorage<string>(KEY)
  if (!link) return
  setStorage(KEY, '')
  const start = link.indexOf('//')
  if (start >= 0) void jumpPage(`/${link.slice(start + 2)}`)
}
