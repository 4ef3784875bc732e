import type { PayChannels } from '../../contract/records/payment'
import { slice, type World } from '../world'

const DIRECT = 1
export const AGGREGATED = 2

const aggregated = slice(() => ({ isOn: false }))

/** Payments then go through the mini program of an aggregated channel. */
export function aggregatePayments(world: World, isOn: boolean) {
  aggregated(world).isOn = isOn
}

export function payChannels(world: World): PayChannels {
  const channel = aggregated(world).isOn ? AGGREGATED : DIRECT
  return { alipay_is_zl: channel, wetchat_is_zl: channel }
}
