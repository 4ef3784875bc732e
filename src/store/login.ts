import type { JumpLink } from '@contract/records/jumpLink'
import type { UserInfo } from '@contract/records/userInfo'
import { reactive } from 'vue'
import { getStorage } from '@/platform/storage'
import { globalData } from './globalData'

function storedUserId() {
  const user = getStorage<UserInfo>('USER_INFO') || undefined
  return getStorage('ACCESS_TOKEN') ? Number(user?.id ?? 0) : 0
}

export const loginStore = reactive({
  /** Who is logged in, 0 for a visitor. Whatever is shown to one user only follows it. */
  userId: storedUserId(),
  /** Whose login has ended last, and when, in ms since the app started. */
  former: { userId: 0, until: 0 },
  SET_USER(id: number) {
    if (loginStore.userId && loginStore.userId !== id) {
      loginStore.former = { userId: loginStore.userId, until: performance.now() }
    }
    loginStore.userId = id
    globalData.cart_num = 0
  },
  /** The link that a visitor tapped, to be opened after the login. */
  openUrlInfo: {} as JumpLink,
  SET_OPEN_URL_INFO: (link: JumpLink) => void (loginStore.openUrlInfo = link),
})
