import type { RechargeTier } from '@contract/records/recharge'
import { rechargeBonus, wholeYuan } from '@contract/wire/rechargeBonus'
import { shallowReactive } from 'vue'
import { plainDecimal } from '@/utils/decimals'

/** Digits, then at most one point with two more. */
export const cutAmount = (typed: string) => plainDecimal(typed).replace(/^\D+/, '').match(/^\d*(?:\.\d{0,2})?/)![0]

type Amounts = Pick<RechargeTier, 'pay_price' | 'send_price'>

const nothing = { num: '', presenter: 0, tier: undefined }

/** How much to put onto the account: one of the tiers, or what is typed. */
export function createRechargeForm(tiers: () => RechargeTier[]) {
  const state = shallowReactive({
    /** The amount to pay and what the shop adds to it. */
    num: '',
    presenter: 0,
    tier: undefined as RechargeTier | undefined,
    /** Settings that came anew hold the same tiers as other records. */
    isChosen: ({ pay_price, send_price }: RechargeTier) =>
      state.tier?.pay_price === pay_price && state.tier.send_price === send_price,
    tabMoney(tier: RechargeTier) {
      Object.assign(state, { tier, num: String(wholeYuan(tier.pay_price)), presenter: wholeYuan(tier.send_price) })
    },
    inputFocus: () => void (state.tier = undefined),
    changeInput(num: string) {
      Object.assign(state, { num, presenter: rechargeBonus(num, tiers()) })
    },
    clear: () => void Object.assign(state, nothing),
    /** Why this cannot be paid, if so. */
    problem() {
      if (state.tier) return undefined
      if (!state.num) return { title: '请选择充值面额' }
      return Number(state.num) > 0 ? undefined : { title: '请输入大于0的金额', duration: 2000 }
    },
    amounts(): Amounts {
      const { tier, num, presenter } = state
      return tier ? { pay_price: tier.pay_price, send_price: tier.send_price } : { pay_price: num, send_price: presenter }
    },
  })
  return state
}
