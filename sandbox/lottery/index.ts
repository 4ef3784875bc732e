import { api } from '../api'
import type { Domain } from '../domains'
import { guarded, refuse } from '../serve'
import { winnings, type PrizeAddress } from './winnings'

export const lottery: Domain = {
  routes: [
    guarded(api.lottery.exchange_prize, ({ world, user, body }) => {
      const winning = winnings(world, user.id).find(({ id }) => id === body.number('winning_id'))
      if (!winning) refuse('没有找到这份奖品')
      if (winning.sentTo) refuse('奖品已提交兑换，请勿重复操作')
      const { detail, province, city, district } = body.json<Partial<PrizeAddress>>('address_data', {})
      const [name, mobile] = [body.text('name'), body.text('mobile')]
      if (!detail || !province || !name || !mobile) refuse('收货地址不完整')
      winning.sentTo = { name, mobile, detail, province, city: city ?? '', district: district ?? '' }
      return null
    }),
  ],
}
