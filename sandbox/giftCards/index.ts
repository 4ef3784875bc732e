import { api } from '../api'
import type { Domain } from '../domains'
import { act } from '../levers'
import { yuan } from '../money'
import { guarded, refuse } from '../serve'
import { userSlice } from '../world'

const sampleBalances: Record<number, number> = { 1001: 200_00, 1002: 50_00 }

/** In fen: what the user's gift card holds, and what of it he has not been told yet. */
export const giftCard = userSlice((_world, userId) => ({ balance: sampleBalances[userId] ?? 0, untold: 0 }))

export const giftCards: Domain = {
  routes: [
    guarded(api.giftCard.cardRecharge, ({ world, user }) => {
      const mine = giftCard(world, user.id)
      if (!mine.untold) refuse('暂无礼品卡奖励')
      const amount = yuan(mine.untold)
      mine.untold = 0
      return { amount }
    }),
  ],
  acts: [
    act('reward-gift-card', '赠送礼品卡余额', (world, { user_id, amount = '50' }) => {
      const mine = giftCard(world, Number(user_id))
      mine.balance += Number(amount) * 100
      mine.untold += Number(amount) * 100
    }),
  ],
}
