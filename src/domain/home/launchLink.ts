import { jumpPage } from '@/domain/links/jumpPage'
import { getStorage, setStorage } from '@/platform/storage'

const KEY = 'PLUS_RUNTIME_ARGUMENTS'

/** Opens the page that another app named when it called this one, once. A bare "scheme://" names none. */
export function followLaunchLink() {
  const link = getStorage<string>(KEY)
  if (!link) return
  setStorage(KEY, '')
  const page = /^[^/]*\/\/+(\w.*)/.exec(link)?.[1]
  if (page) void jumpPage(`/${page}`, { waits: true })
}
