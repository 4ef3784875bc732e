import { watch } from 'vue'
import { forgetPromotion } from '@/domain/home/promoterBinding'
import { apiTable } from '@/domain/server/apiTable'
import { isDoubtful } from '@/domain/server/doubtfulReplies'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin, isLoggedIn } from '@/domain/session/loginGuard'
import { onLoad } from '@/platform/pages'
import { loginStore } from '@/store/login'

/**
 * Whoever follows a promoter's link buys through him from now on. `bindUser` ties him once for each login, since
 * another link may win him while the page stands.
 */
export function createPromoterTie({ mch_id, distribution_flag, distribution_token }: Record<string, string | undefined>) {
  let reply: Promise<object> | undefined

  async function bindUser() {
    if (!distribution_flag || !isLoggedIn()) return
    const asked = (reply ??= getData(apiTable.distribution.bind_user, 'POST', { mch_id, distribution_flag, distribution_token }))
    const isOpen = await asked.then(isDoubtful, () => true)
    if (isOpen && reply === asked) reply = undefined
    await asked
  }

  onLoad(() => {
    if (!distribution_flag) return
    forgetPromotion()
    clickLogin()
  })

  // Whoever puts the login off may log in, and order, on a page above this one.
  watch(
    () => loginStore.userId,
    () => {
      reply = undefined
      void unlessLost(bindUser())
    },
    { flush: 'sync' },
  )

  return bindUser
}
