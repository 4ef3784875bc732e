/*
 * Binds a WeChat name to a user, tells what a cash prize is worth and takes its withdrawal. A
 * withdrawal needs the bound name and is recorded by `claimedAt` alone, which also keeps the prize
 * from expiring.
 */
import type { PayoutAccount } from '../../contract/records/prize'
import { api } from '../api'
import { guarded, refuse, whole } from '../serve'
import { findUser } from '../users/user'
import { userSlice } from '../world'
import { yuan } from '../money'
import { isExpired, ownWinning, type Winning } from './winnings'

/** The WeChat account that a user's cash prizes go to, which nobody changes later. */
export const payoutAccount = userSlice((): PayoutAccount => ({ wechat_name: '' }))

const OPEN_ID = /^openid-(.+)$/

const cashOf = (winning: Winning) => winning.amount ?? refuse('该奖品不支持提现')

export const payouts = [
  guarded(api.binding.user_opent_id, ({ world, user, body }) => {
    // Takes what follows the prefix: `openid-abc123` gives `abc123`, and a text without it gives
    // undefined.
    const identity = OPEN_ID.exec(body.text('wechat_open_id'))?.[1]
    if (!identity || !body.text('wechat_access_token')) refuse('微信授权信息无效，请重新授权')
    const account = payoutAccount(world, user.id)
    // A name once bound is kept, as `||=` fills only an empty one. If no user has this identity,
    // its last four characters serve: `abc123` becomes `微信用户c123`.
    account.wechat_name ||= findUser(world, ({ weixin }) => weixin === identity)?.nickname ?? `微信用户${identity.slice(-4)}`
    return whole({ code: 0, msg: '', data: null, user_red_info: account })
  }),
  guarded(api.lottery.withdrawal_info, ({ world, user, query }) => {
    const winning = ownWinning(world, user.id, query.number('winning_id'))
    return {
      red_price: yuan(cashOf(winning)),
      user_red_info: payoutAccount(world, user.id),
      is_exchange: winning.claimedAt ? 1 : 0,
    }
  }),
  guarded(api.lottery.withdrawal, ({ world, user, body, now }) => {
    const winning = ownWinning(world, user.id, body.number('winning_id'))
    // Called for its refusal alone: a prize without an amount stops here, before anything changes.
    cashOf(winning)
    // Whoever asks again has not heard the answer.
    if (winning.claimedAt) return null
    if (isExpired(winning, now)) refuse('奖品已过期')
    if (!payoutAccount(world, user.id).wechat_name) refuse('请先完成微信授权')
    winning.claimedAt = now
    return null
  }),
]
