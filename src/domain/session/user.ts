import type { UserInfo, UserProfile } from '@contract/records/userInfo'
import { getStorage, setStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'
import { sameId } from '@/utils/sameId'

export const storedUser = () => getStorage<UserInfo>('USER_INFO') || undefined

/** Keeps what the server tells of the user. It may tell nothing, and late answers are about the one before. */
export function storeUser(user: UserProfile | null) {
  if (sameId(user?.id, loginStore.userId)) setStorage('USER_INFO', user)
}

/** For what the user has just changed himself, and every page shows. */
export function changeStoredUser(change: Partial<UserInfo>) {
  const user = storedUser()
  if (user) setStorage('USER_INFO', { ...user, ...change })
}
