import type { UserInfo } from '@contract/records/userInfo'
import { getStorage, setStorage } from '@/platform/storage'

export const storedUser = () => getStorage<UserInfo>('USER_INFO') || undefined

/** For what the user has just changed himself, and every page shows. */
export function changeStoredUser(change: Partial<UserInfo>) {
  const user = storedUser()
  if (user) setStorage('USER_INFO', { ...user, ...change })
}
