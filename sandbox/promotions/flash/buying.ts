import type { PromotionPurchase } from '../../../contract/records/promotionPurchase'
import { findVariant, type Goods, type Variant } from '../../catalogue/goods'
import type { PromotionOffers } from '../../orders/order'
import { refuse } from '../../serve'
import type { World } from '../../world'
import { flashOffer, flashPieces, flashPrice, takeFlashPieces } from './sales'

/** What somebody may buy, and for how much. */
interface FlashTerms {
  goods: Goods
  variant: Variant
  num: number
  /** Of one piece. */
  price: number
  offer: PromotionOffers['flash']
}

/** Refuses whatever the sale's time, its limit or its stock doesn't allow. */
export function flashTerms(world: World, wanted: Pick<PromotionPurchase, 'goods_id' | 'attr' | 'num'>, now = world.now()): FlashTerms {
  const offer = flashOffer(world, Number(wanted.goods_id), now)
  const { sale, goods, time } = offer
  const variant = findVariant(goods, wanted.attr.map(({ attr_id }) => Number(attr_id))) ?? refuse('请选择属性')
  const num = Math.floor(Number(wanted.num))
  if (now < time.start) refuse('活动未开始')
  if (now >= time.end) refuse('活动已结束')
  if (!(num >= 1)) refuse('请选择购买数量')
  if (sale.buyMax && num > sale.buyMax) refuse(`每单限购${sale.buyMax}件`)
  if (flashPieces(world, offer, variant) < num) refuse('商品库存不足')
  return { goods, variant, num, price: flashPrice(sale, variant), offer: { saleId: sale.id } }
}

/** The pieces are the order's now, until it is called off. */
export const setFlashAside = (world: World, { variant, num, offer }: FlashTerms) =>
  takeFlashPieces(world, flashOffer(world, offer.saleId, world.now()), variant, num)
