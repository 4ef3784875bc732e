import type { UserInfo } from '@contract/records/userInfo'
import { getStorage } from '@/platform/storage'

export const storedUser = () => getStorage<UserInfo>('USER_INFO') || undefined
