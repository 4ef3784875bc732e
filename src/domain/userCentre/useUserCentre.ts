import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { UserCentre } from '@contract/records/userCentre'
import { shallowReactive } from 'vue'
import { cartNum } from '@/domain/goods/cartCount'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { getStore } from '@/domain/shop/shopSettings'
import { onLoad, onPullDownRefresh, onShow, stopPullDownRefresh } from '@/platform/pages'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'

interface Following {
  /** Belongs to the user who has just come, and is there for as long as he stays. */
  begin: () => unknown
  refresh: () => unknown
}

const nobody = () => ({
  access_token: '',
  /** Undefined until the server has told it to this user. */
  userList: undefined as UserCentre | undefined,
  hasFailed: false,
  messageNum: 0,
})

/** The user's own tab: who is logged in is looked up anew at every show. */
export function useUserCentre(list: Following) {
  const centre = shallowReactive({
    ...nobody(),
    /** The shop opens its writing centre to visitors, too. */
    isWritingOpen: false,
  })

  /** Another login must not see what the one before it was shown. */
  function readLogin() {
    const access_token = getStorage<string>('ACCESS_TOKEN')
    const isNew = access_token !== centre.access_token
    if (isNew) Object.assign(centre, nobody(), { access_token })
    if (!access_token) for (const key of ['ACCESS_TOKEN', 'USER_INFO']) removeStorage(key)
    else if (isNew) list.begin()
    return !!access_token
  }

  async function getCentre() {
    const { access_token } = centre
    const reply = await unlessLost(getData_silent(apiTable.user.user_index, 'GET', { is_add_wheel: 1 }))
    if (reply?.code === LOGIN_ENDED) return void readLogin()
    if (access_token !== getStorage('ACCESS_TOKEN')) return
    centre.hasFailed = reply?.code !== 0
    if (reply?.code !== 0) return
    centre.userList = reply.data
    centre.isWritingOpen = isSet(reply.data.is_health)
    setStorage('USER_INFO', reply.data.user_info)
  }

  async function getmessageNum() {
    const reply = await unlessLost(getData(apiTable.message.user_messages_num, 'GET'))
    if (reply) centre.messageNum = Number(reply.total_num ?? 0)
  }

  /** Tells whether anybody may distribute. */
  async function getShare() {
    const reply = await unlessLost(getData_silent(apiTable.share.index, 'GET'))
    if (reply?.code === 0) setStorage('SHARE_INDEX', reply.data)
  }

  onLoad(() => {
    void getStore()
    void unlessLost(cartNum())
  })

  onShow(() => {
    if (readLogin()) void getCentre()
    void getmessageNum()
    void getShare()
  })

  onPullDownRefresh(async () => {
    if (readLogin()) {
      void list.refresh()
      void getmessageNum()
      await getCentre()
      void showToast({ title: centre.hasFailed ? '刷新失败，请检查网络重试' : '刷新成功' })
    } else {
      void showToast({ title: '请先登录后刷新' })
    }
    stopPullDownRefresh()
  })

  return { centre, getCentre }
}
