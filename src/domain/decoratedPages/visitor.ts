import { isLoggedIn } from '@/domain/session/loginGuard'
import { getStorage, setStorage } from '@/platform/storage'

const VISITOR = 'not_unique_logged'

function visitorId() {
  const known = getStorage<string>(VISITOR)
  if (known) return known
  const id = `${Date.now()}${Math.floor(Math.random() * 10_000)}`
  setStorage(VISITOR, id)
  return id
}

/** Lets the server recognise a device whose user has not logged in. */
export const visitorFields = () => (isLoggedIn() ? {} : { [VISITOR]: visitorId() })
