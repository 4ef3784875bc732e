/*
 * Lets a user top up his balance and read its ledger. A submitted amount is checked, given its
 * bonus and turned into a direct order; the balance is booked in that order's `deliver`, not while
 * the request is answered. The client can then ask whether the order is paid, and the ledger route
 * shows the entries by month and tab.
 */
import type { LedgerRow } from '../../contract/records/recharge'
import { rechargeBonus } from '../../contract/wire/rechargeBonus'
import { api } from '../api'
import { payAgainTypes } from '../checkout/payTypes'
import { dayOf, momentOf } from '../days'
import type { Domain } from '../domain'
import type { Fields } from '../fields'
import { money } from '../funds/accounts'
import type { Entry } from '../funds/ledger'
import { isInTab } from '../funds/ledgerTabs'
import { yuan } from '../money'
import { pageOf } from '../paging'
import { payChannels } from '../payments/channels'
import { isDirectOrderPaid, openDirectOrder } from '../payments/directOrders'
import { payData } from '../payments/payData'
import { guarded, refuse, whole } from '../serve'
import { help, tiers } from './data'

const PAGE = 20
const MOST = 999_999

/** The buyer may mean one of the tiers; any other amount earns what the rule says, whatever he claims. */
function bonusFor(amount: number, claimed: number) {
  // Amount and claimed bonus must both match. 500 with 80 is a tier; 500 with a claim of 180 is
  // none, and the rule decides.
  const tier = tiers.find(({ pay_price, send_price }) => Number(pay_price) === amount && Number(send_price) === claimed)
  return tier ? Number(tier.send_price) : rechargeBonus(amount, tiers)
}

/**
 * Gives yuan. The pattern lets through `12` and `12.5` but not `-5`, `1e3` or a third decimal;
 * `0.00` fits it and is stopped by the test for zero. Exactly `MOST` is still accepted.
 */
function wantedAmount(body: Fields) {
  const text = body.text('pay_price')
  const amount = Number(text)
  if (!/^\d+(\.\d{0,2})?$/.test(text) || amount <= 0) refuse('请输入正确的充值金额')
  return amount > MOST ? refuse('充值金额过大') : amount
}

const ledgerRow = ({ id, at, amount, content }: Entry): LedgerRow => ({
  id,
  content,
  date: momentOf(at),
  price: (amount > 0 ? '+' : '') + yuan(amount),
})

export const recharge: Domain = {
  routes: [
    guarded(api.recharge.recharge, ({ world, user }) => ({
      ...payChannels(world),
      price: yuan(money.balance(world, user.id)),
      balance: { type: 1, help },
      list: tiers,
      pay_type_list: payAgainTypes,
    })),
    guarded(api.recharge.recharge_submit, ({ world, user, body }) => {
      const amount = wantedAmount(body)
      const bonus = bonusFor(amount, body.number('send_price'))
      const order = openDirectOrder(world, user.id, {
        wish: `recharge ${amount} ${bonus}`,
        subject: '账户充值',
        amount: Math.round(amount * 100),
        // Two entries, so that the ledger shows the gift apart from what was paid. Amounts turn
        // from yuan into fen here, and rounding is needed because 19.99 * 100 falls just short of
        // 1999.
        deliver() {
          money.book(world, user.id, Math.round(amount * 100), '账户充值')
          money.book(world, user.id, bonus * 100, '充值赠送')
        },
      })
      return whole({ code: 0, msg: '', ...payData(order.tradeNo, body), order_id: order.id })
    }),
    guarded(api.recharge.order_is_pay, ({ world, user, query }) => ({
      is_pay: isDirectOrderPaid(world, user.id, query.number('id')) ? 1 : 0,
    })),
    guarded(api.recharge.recharge_index, ({ world, user, query }) => {
      const [month, isShown] = [query.text('date'), isInTab(query.number('status'))]
      // The date is compared as the beginning of the day's text, so a year and month match all
      // days of that month.
      const entries = money.entries(world, user.id).filter((one) => dayOf(one.at).startsWith(month) && isShown(one))
      const { list, page_count } = pageOf(entries, query, PAGE)
      return { list: list.map(ledgerRow), page_count }
    }),
  ],
}
