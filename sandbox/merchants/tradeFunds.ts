/*
 * Answers a merchant's questions about his money and lets him withdraw it. Each route first finds
 * the caller's own shop, which refuses users without one, and then derives the figures from its
 * orders and withdrawals. Amounts are turned into yuan on the way out.
 */
import { api } from '../api'
import { yuan } from '../money'
import { pageOf } from '../paging'
import { guarded, refuse, type UserCall } from '../serve'
import { payoutIcons } from '../withdrawals/offer'
import { nextNo, usualWays, withdraw, type Way } from '../withdrawals/withdrawals'
import { monthFigures } from './figures'
import { accountRows, FEE, merchantFunds, settlementRows, withdrawalRows } from './funds'
import { ownShop } from './myShop'

const PAGE = 15
/**
 * The place in ways of the account linked to the login, and also the type assumed when none is
 * sent. Moving that entry would make the WeChat check below guard the wrong way.
 */
const LINKED = 0

/** By their ids. The first one pays the WeChat account that the merchant logs in with. */
const ways: Way[] = [{ name: '微信', kind: 'wechat', isLinked: true }, ...usualWays]

const fundsOf = (call: UserCall) => merchantFunds(call.world, ownShop(call))

/** What partner shops earn, for those who run them. */
export const tradeFunds = [
  guarded(api.shop.tongji, (call) => monthFigures(call.world, ownShop(call), call.query.text('date'))),
  guarded(api.shop.account, (call) => {
    // The rate goes out in percent: 0.02 becomes 2.
    const { free, unsettled, settled } = fundsOf(call)
    return { account_money: yuan(free), no_settle_price: yuan(unsettled), settle_price: yuan(settled), fee_rate: FEE * 100 }
  }),
  guarded(api.shop.asettle_log, (call) => pageOf(settlementRows(call.world, ownShop(call)), call.query, PAGE)),
  guarded(api.shop.account_log, (call) => pageOf(accountRows(call.world, ownShop(call)), call.query, PAGE)),
  guarded(api.shop.cash_log, (call) => pageOf(withdrawalRows(call.world, ownShop(call)), call.query, PAGE)),
  guarded(api.shop.cash_preview, (call) => ({
    money: yuan(fundsOf(call).free),
    type_list: usualWays.map(({ name, kind }, i) => ({ id: i + 1, name: i ? name : '微信账户', icon: payoutIcons[kind] })),
    cash_no: nextNo(call.world, 'merchant', call.user.id),
  })),
  guarded(api.shop.cash, (call) => {
    if (call.body.number('type', LINKED) === LINKED && !call.user.weixin) refuse('您的账号还没有绑定微信，请绑定后再试或选择其他方式')
    // The balance is worked out at this moment, so earlier withdrawals have already been taken
    // off.
    withdraw(call, 'merchant', fundsOf(call).free, ways)
    return null
  }),
]
