/*
 * Loads what the user's tab shows and keeps it fresh at each show and at a pull. The centre's
 * answer also updates the stored user, and the share settings go to storage, where
 * `distributionLink` reads them. The centre and the list are asked for only with a user id.
 */
import type { UserCentre } from '@contract/records/userCentre'
import { shallowReactive } from 'vue'
import { cartNum } from '@/domain/goods/cartCount'
import type { Pager } from '@/domain/lists/pager'
import { foundIn } from '@/domain/loading/found'
import { createLoader } from '@/domain/loading/loader'
import { usePageLoads } from '@/domain/loading/pageLoads'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { storeUser } from '@/domain/session/user'
import { useShopSettings } from '@/domain/shop/shopSettings'
import { onLoad, onPullDownRefresh, onShow, stopPullDownRefresh, usePage } from '@/platform/pages'
import { removeStorage, setStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { loginStore } from '@/store/login'
import { isSet } from '@/utils/flags'

/** The user's own tab, with a list that belongs to the user who looks at it. */
export function useUserCentre(list: Pick<Pager<never>, 'answered' | 'restart' | 'refresh'>) {
  // Taken during setup, so that the pull is ended on this very page after the requests have been
  // awaited.
  const page = usePage()
  const loads = usePageLoads()
  /** The shop opens its writing centre to visitors, too. */
  const writing = shallowReactive({ isOpen: false })

  const centre = createLoader({
    ask: () => getData_silent(apiTable.user.user_index, 'GET', { is_add_wheel: 1 }),
    onRecord(record: UserCentre) {
      writing.isOpen = isSet(record.is_health)
      // `storedUser()` serves other modules, such as the tracking report, so each new record is
      // passed on.
      storeUser(record.user_info)
    },
  })
  const messages = createLoader({
    ask: () => getData(apiTable.message.user_messages_num, 'GET'),
    read: ({ total_num }) => Number(total_num ?? 0),
  })

  /** Tells whether anybody may distribute. */
  async function getShare() {
    const shared = foundIn(await unlessLost(getData_silent(apiTable.share.index, 'GET')))
    // When no record is found, the settings stored earlier stay in force.
    if (shared) setStorage('SHARE_INDEX', shared)
  }

  void useShopSettings()
  onLoad(() => void unlessLost(cartNum()))

  onShow(() => {
    if (loginStore.userId) {
      void centre.load()
      // A list that has been answered keeps its pages when the user comes back; only a pull
      // refreshes it.
      if (!list.answered) void list.restart()
    } else {
      // Without a user id, a token or user left in storage must not outlive the login.
      for (const key of ['ACCESS_TOKEN', 'USER_INFO']) removeStorage(key)
    }
    void messages.load()
    void getShare()
  })

  onPullDownRefresh(async () => {
    let title = '请先登录后刷新'
    if (loginStore.userId) {
      const outcomes = await Promise.all([centre.load(), list.refresh(), messages.load(), loads.retryMissing()])
      // One outcome that is 'failed' or empty is enough to report failure, even if the other three
      // succeeded.
      title = outcomes.some((outcome) => outcome === 'failed' || !outcome) ? '刷新失败，请检查网络重试' : '刷新成功'
    }
    // Runs for visitors too: they load nothing, but their pull has to end before the toast asks
    // them to log in.
    stopPullDownRefresh(page)
    void showToast({ title })
  })

  return { centre, messages, writing }
}
