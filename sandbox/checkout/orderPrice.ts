import type { AddressRecord } from '../../contract/records/address'
import { takesGiftCard } from '../giftCards/takesGiftCard'
import type { Article, Buyer } from '../pricing/articles'
import type { Seller } from '../pricing/sellers'
import { sumOf } from '../pricing/shares'
import { priceShops, type CouponWish, type ShopPrice } from '../pricing/shopPrice'
import { freight, SendType, sendTypeOf } from './delivery'

/** In fen: what an order of this size is reduced by on the spot. */
const INSTANT = { from: 300_00, off: 5_00 }

/** How the buyer wants one seller's part. */
export interface PartWish {
  coupon: CouponWish
  isPickup: boolean
}

export interface OrderPart extends ShopPrice {
  sendType: number
  isPickup: boolean
  freight: number
  /** What the part comes to with its freight. */
  total: number
  /** What of that a gift card may pay. */
  giftable: number
}

/** All amounts in fen. */
export interface OrderPrice {
  parts: OrderPart[]
  total: number
  instantReduction: number
  isRecipe: boolean
}

export const isRecipe = ({ goods }: Pick<Article, 'goods'>) => goods.family.drug?.mark === 'rx'

export function priceOrder(
  buyer: Buyer,
  articles: Article[],
  wishFor: (seller: Seller) => PartWish,
  address: AddressRecord | undefined,
): OrderPrice {
  const parts = priceShops(buyer, articles, (seller) => wishFor(seller).coupon).map((shop): OrderPart => {
    const sendType = sendTypeOf(shop)
    const isPickup = sendType === SendType.PickupOnly || (sendType === SendType.Any && wishFor(shop.seller).isPickup)
    const fee = isPickup ? 0 : freight(shop, address)
    const giftable = sumOf(shop.articles.filter(({ goods }) => takesGiftCard(goods)).map(({ due }) => due))
    return { ...shop, sendType, isPickup, freight: fee, total: shop.due + fee, giftable }
  })
  const total = sumOf(parts.map((part) => part.total))
  const onPrescription = articles.some(isRecipe)
  return {
    parts,
    total,
    instantReduction: total >= INSTANT.from && !onPrescription ? INSTANT.off : 0,
    isRecipe: onPrescription,
  }
}
