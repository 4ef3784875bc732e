import type { RechargeTier } from '../records/recharge'

export const wholeYuan = (amount: number | string) => Math.trunc(Number(amount)) || 0

/** What the shop adds to an amount, in whole yuan: each tier counts as often as it fits, in the order of the list. */
export function rechargeBonus(amount: number | string, tiers: RechargeTier[]) {
  let rest = Number(amount) || 0
  let bonus = 0
  for (const tier of tiers) {
    const price = wholeYuan(tier.pay_price)
    if (price < 1 || rest < price) continue
    bonus += Math.floor(rest / price) * wholeYuan(tier.send_price)
    rest %= price
  }
  return bonus
}
