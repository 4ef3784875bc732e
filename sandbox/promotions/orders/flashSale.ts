import { findVariant } from '../../catalogue/goods'
import { refuse } from '../../serve'
import { flashOffer, flashPieces, flashPrice, takeFlashPieces } from '../flash/sales'
import type { SaleFor } from './purchases'

export const flashSale: SaleFor = ({ world, now }, wanted) => {
  const offer = flashOffer(world, Number(wanted.goods_id), now)
  const { sale, goods, time } = offer
  const variant = findVariant(goods, wanted.attr.map(({ attr_id }) => Number(attr_id))) ?? refuse('请选择属性')
  const num = Math.floor(Number(wanted.num))
  if (!(num >= 1)) refuse('请选择购买数量')
  if (now < time.start) refuse('活动未开始')
  if (now >= time.end) refuse('活动已结束')
  if (sale.buyMax && num > sale.buyMax) refuse(`每单限购${sale.buyMax}件`)
  if (flashPieces(world, offer, variant) < num) refuse('商品库存不足')
  return {
    kind: 'flash',
    terms: { goods, variant, num, price: flashPrice(sale, variant), offer: { saleId: sale.id } },
    setAside: () => takeFlashPieces(world, offer, variant, num),
    takesOffers: true,
  }
}
