import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { CashPrize, PayoutAccount } from '@contract/records/prize'
import type { Id } from '@contract/records/id'
import { onScopeDispose, shallowReactive } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { askMasked } from '@/domain/server/askMasked'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { showModal } from '@/platform/modal'
import { authorise, getLoginProviders } from '@/platform/oauth'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { isSet } from '@/utils/flags'
import { oneAtATime } from '@/utils/oneAtATime'

const BANNER_TIME = 5000

interface CashOutOptions {
  /** The WeChat account that was bound just now. */
  bound: (account: PayoutAccount) => void
  /** The server has answered the pay-out, or its answer got lost. */
  ended: (outcome: 'paid' | 'refused' | 'lost') => void
}

/** An earlier try may have arrived although nobody heard of it. */
async function isPaidOut(winning_id: Id) {
  const reply = await unlessLost(getData_silent(apiTable.lottery.withdrawal_info, 'GET', { winning_id }))
  return reply?.code === 0 && isSet(reply.data.is_exchange)
}

/** Pays a cash prize out to the user's WeChat account, and binds that first. */
export function useCashOut({ bound, ended }: CashOutOptions) {
  let timer: ReturnType<typeof setTimeout>
  onScopeDispose(() => clearTimeout(timer))

  const state = shallowReactive({
    /** How the last pay-out went, for as long as its banner shows. */
    banner: undefined as { isPaid: boolean; red_price: CashPrize['red_price'] } | undefined,
    goAuthorize: oneAtATime(async () => {
      const wants = await showModal({ title: '提示', content: '微信授权后即可提现', confirmText: '去认证', cancelText: '取消' })
      if (!wants || !(await getLoginProviders()).includes('weixin')) return
      const login = await authorise('weixin').catch(() => undefined)
      if (!login) return showToast({ title: '授权失败' })
      const fields = { wechat_open_id: login.openid, wechat_access_token: login.access_token }
      const reply = await answerToTap(getData(apiTable.binding.user_opent_id, 'POST', fields))
      if (reply?.code === 0) bound(reply.user_red_info)
      if (reply) await showToast({ title: reply.code === 0 ? '授权成功,可提现' : (reply.msg ?? '') })
    }),
    confirmCashOut: oneAtATime(async (winning_id: Id, red_price: CashPrize['red_price']) => {
      const reply = await askMasked(() => getData_silent(apiTable.lottery.withdrawal, 'POST', { winning_id }))
      if (!reply) return ended('lost')
      if (reply.code === LOGIN_ENDED) return
      const isPaid = reply.code === 0 || (await waitVisibly(isPaidOut(winning_id)))
      clearTimeout(timer)
      state.banner = { isPaid, red_price }
      timer = setTimeout(() => (state.banner = undefined), BANNER_TIME)
      ended(isPaid ? 'paid' : 'refused')
    }),
  })
  return state
}
