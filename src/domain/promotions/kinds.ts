import { apiTable } from '@/domain/server/apiTable'
import { buildLink } from '@/platform/pages'

/** Named as their folders of pages: flash sales, group buys and bargains. */
export type PromotionKind = 'miaosha' | 'pt' | 'bargain'

interface PromotionFacts {
  /** In page-view records, where ordinary goods are 1. */
  goodsType: number
  /** Kind of its goods' reviews; bargains share those of the ordinary goods. */
  reviews?: 'MS' | 'PT'
  poster: typeof apiTable.default.goods_qrcode
}

export const promotionKinds: Record<PromotionKind, PromotionFacts> = {
  miaosha: { goodsType: 2, reviews: 'MS', poster: apiTable.miaosha.goods_qrcode },
  pt: { goodsType: 3, reviews: 'PT', poster: apiTable.group.goods_qrcode },
  bargain: { goodsType: 4, poster: apiTable.bargain.qrcode },
}

type Query = Parameters<typeof buildLink>[1]

/** `promotionLink('miaosha', 'goods', { id: 5 })`; without a page the kind's storefront. */
export const promotionLink = (kind: PromotionKind, page = 'index', query: Query = {}) =>
  buildLink(`/promotion/${kind}/${page}/${page}`, query)
