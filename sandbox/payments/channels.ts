import type { PayChannels } from '../../contract/records/payment'
import { slice, type World } from '../world'

const aggregated = slice(() => ({ isOn: false }))

/** Payments then go through the mini program of an aggregated channel. */
export function aggregatePayments(world: World, isOn: boolean) {
  aggregated(world).isOn = isOn
}

export function payChannels(world: World): PayChannels {
  const channel = aggregated(world).isOn ? 2 : 1
  return { alipay_is_zl: channel, wetchat_is_zl: channel }
}
