import type { AddressRecord } from '../../contract/records/address'
import type { ShopPrice } from '../pricing/shopPrice'

/** In fen: what a parcel costs, and the order from which it is free. Far provinces come dearer. */
const near = { fee: 6_00, freeFrom: 88_00 }
const far = { fee: 18_00, freeFrom: 199_00 }
const farProvinces = ['新疆维吾尔自治区', '西藏自治区', '内蒙古自治区', '青海省']

/** How the buyer gets his goods. */
export const SendType = { Any: 0, DeliveryOnly: 1, PickupOnly: 2 } as const

const isService = ({ articles }: ShopPrice) => articles.every(({ goods }) => goods.family.service)

/** What the herb garden gives comes by parcel, without postage. */
const isGrown = ({ articles }: ShopPrice) => articles.every(({ goods }) => goods.family.grown)

/** Only the platform has stores. */
export function sendTypeOf(shop: ShopPrice): number {
  if (shop.seller !== 0 || isService(shop) || isGrown(shop)) return SendType.DeliveryOnly
  return shop.articles.some(({ goods }) => goods.pickupOnly) ? SendType.PickupOnly : SendType.Any
}

export function freight(shop: ShopPrice, address: AddressRecord | undefined) {
  if (!address || isService(shop) || isGrown(shop)) return 0
  const { fee, freeFrom } = farProvinces.includes(address.province) ? far : near
  return shop.due >= freeFrom ? 0 : fee
}
