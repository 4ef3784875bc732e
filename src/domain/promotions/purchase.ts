import type { PromotionPurchase } from '@contract/records/promotionPurchase'
import type { PageOptions } from '@/platform/pages'
import { promotionLink } from './kinds'

export const confirmPurchaseLink = (kind: 'miaosha' | 'pt', purchase: PromotionPurchase) =>
  promotionLink(kind, 'orderSubmie', { goods_info: JSON.stringify(purchase) })

/** What the buyer confirms; undefined when the link holds nothing of that kind. */
export function purchaseOf({ goods_info = '' }: PageOptions): PromotionPurchase | undefined {
  try {
    const purchase: PromotionPurchase | null = JSON.parse(goods_info)
    return purchase?.goods_id ? purchase : undefined
  } catch {
    return undefined
  }
}
