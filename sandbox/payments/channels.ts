/*
 * Keeps one switch per world that decides whether payments go directly or through an aggregated
 * channel, and reports the same choice for Alipay and WeChat.
 */
import type { PayChannels } from '../../contract/records/payment'
import { act } from '../levers'
import { slice, type World } from '../world'

const DIRECT = 1
export const AGGREGATED = 2

const aggregated = slice(() => ({ isOn: false }))

/** Payments then go through the mini program of an aggregated channel. */
export const aggregatePayments = act('aggregate-payments', '支付走聚合渠道的小程序', (world, { on }) => {
  // Any value other than '1' switches back to direct payment.
  aggregated(world).isOn = on === '1'
})

export const isAggregated = (world: World) => aggregated(world).isOn

export function payChannels(world: World): PayChannels {
  const channel = aggregated(world).isOn ? AGGREGATED : DIRECT
  return { alipay_is_zl: channel, wetchat_is_zl: channel }
}
