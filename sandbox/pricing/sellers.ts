import type { Goods } from '../catalogue/goods'
import { shopLogo } from '../pictures/logos'
import { shopOf } from '../shops/shops'
import type { World } from '../world'

/** Whoever an order goes to: a shop by its id, 0 being the platform, or a supplier by the name of its channel. */
export type Seller = number | Channel

type Channel = 'alibaba' | 'jdvop' | 'yzh'

export const sellerOf = ({ supplier, channel, shop }: Goods): Seller => (supplier ? 'alibaba' : (channel ?? shop))

/** The platform sells its suppliers' goods in its own name. */
export const shopIdOf = (seller: Seller) => (typeof seller === 'number' ? seller : 0)

const channels: Record<Channel, string> = { alibaba: '霁禾严选·供应商直发', jdvop: '霁禾严选·中心仓', yzh: '霁禾严选·区域仓' }

const platform = { name: '霁禾官方大药房', logo: shopLogo('霁禾', 'leaf') }

export function sellerSign(world: World, seller: Seller): { name: string; logo: string } {
  if (typeof seller === 'string') return { ...platform, name: channels[seller] }
  const { name, logo } = shopOf(world, seller)
  return seller ? { name, logo } : platform
}
