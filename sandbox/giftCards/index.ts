import { api } from '../api'
import type { Domain } from '../domains'
import { giftCard } from '../funds/accounts'
import { act } from '../levers'
import { yuan } from '../money'
import { guarded, refuse } from '../serve'
import { userSlice } from '../world'

/** In fen: what was given to the user and he has not been told of yet. */
const reward = userSlice(() => ({ untold: 0 }))

export const giftCards: Domain = {
  routes: [
    guarded(api.giftCard.cardRecharge, ({ world, user }) => {
      const mine = reward(world, user.id)
      if (!mine.untold) refuse('暂无礼品卡奖励')
      const amount = yuan(mine.untold)
      mine.untold = 0
      return { amount }
    }),
  ],
  acts: [
    act('reward-gift-card', '赠送礼品卡余额', (world, { user_id, amount = '50' }) => {
      const given = Number(amount) * 100
      giftCard.book(world, Number(user_id), given, '活动赠送')
      reward(world, Number(user_id)).untold += given
    }),
  ],
}
