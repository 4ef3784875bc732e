import { shallowReactive } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin } from '@/domain/session/loginGuard'

/** What a shared link says of who shared it. */
export interface Promotion {
  distribution_flag: string
  distribution_token: string
}

/** Ties the user to the promoter whose link brought him, after asking when he is tied to another. */
export function createPromoterBinding(onBound: () => void) {
  const state = shallowReactive({ showRemindModal: false })
  let distributionInfo: Promotion | undefined

  /** Without a promotion it goes on with the last one, for whoever had to log in first. */
  async function begin(promotion = distributionInfo) {
    distributionInfo = promotion
    if (!promotion?.distribution_flag || !clickLogin()) return
    const reply = await unlessLost(getData(apiTable.national_distribution.check_promoter, 'GET'))
    if (!reply) return
    if (reply.code === 0 && reply.data.is_pop) state.showRemindModal = true
    else await bind()
  }

  async function bind() {
    const reply = await unlessLost(getData(apiTable.distribution.bind_user, 'POST', distributionInfo))
    state.showRemindModal = false
    if (reply?.code !== 0) return
    // Whoever logs in next came without that link.
    distributionInfo = undefined
    onBound()
  }

  return { state, begin, bind, cancel: () => void (state.showRemindModal = false) }
}

export type PromoterBinding = ReturnType<typeof createPromoterBinding>
