import type { RechargeTier } from '../../contract/records/recharge'

const tier = (pay: number, send: number): RechargeTier => ({
  pay_price: pay.toFixed(2),
  send_price: send.toFixed(2),
  name: `赠送${send}元`,
})

/** The largest first, so that a typed amount earns the most. */
export const tiers = [tier(1000, 180), tier(500, 80), tier(200, 25), tier(100, 10)]

export const help = `1. 充值金额与赠送金额实时到账，可用于购买平台自营及合作商家的商品。
2. 处方药不支持使用余额支付。
3. 充值金额不支持提现，长期有效。如有疑问请联系在线客服。`
