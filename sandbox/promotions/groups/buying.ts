/*
 * Decides whether somebody may buy a group offer, and takes the pieces once he does. groupTerms
 * only reads, and either refuses or returns the terms; setAside changes the stock and relies on
 * terms that have just been checked. A purchase joins a group, goes alone or, with any other type,
 * opens a new group.
 */
import type { PromotionPurchase } from '../../../contract/records/promotionPurchase'
import { findVariant, type Goods, type Variant } from '../../catalogue/goods'
import { stockOf, takeStock } from '../../catalogue/shelves'
import type { PromotionOffers } from '../../orders/order'
import { refuse } from '../../serve'
import type { World } from '../../world'
import { findGroupBuy } from './data'
import { groupOf, hasFailed, isMember } from './groups'
import { groupGoodsNamed, groupPrice, piecesLeft, sizeNamed, takePieces } from './offers'

/** What somebody may buy, and for how much. */
interface GroupTerms {
  goods: Goods
  variant: Variant
  num: number
  /** Of one piece. */
  price: number
  offer: PromotionOffers['group']
}

/** Any member's order names the group. */
function groupToJoin(world: World, userId: number, orderId: number) {
  const group = groupOf(world, orderId) ?? refuse('该团不存在')
  if (isMember(group, userId)) refuse('您已在该团中，邀请好友来参团吧')
  // A full group never counts as failed, so the check of its time below matters only while places
  // are free.
  if (!group.missing) refuse('该团已满员，看看其他团吧')
  if (hasFailed(group, world.now())) refuse('该团已结束，看看其他团吧')
  return group
}

/** Refuses whatever the offer, its stock or the group doesn't allow. */
export function groupTerms(world: World, userId: number, wanted: PromotionPurchase): GroupTerms {
  const group = wanted.type === 'GROUP_BUY_C' ? groupToJoin(world, userId, Number(wanted.parent_id)) : undefined
  // Whoever joins gets the offer and the size of the group, whatever goods_id or group_id he sent
  // along.
  const { offer, goods } = groupGoodsNamed(world, group?.offer.id ?? Number(wanted.goods_id))
  const size = group?.size ?? sizeNamed(offer, Number(wanted.group_id ?? 0))
  const variant = findVariant(goods, wanted.attr.map(({ attr_id }) => Number(attr_id))) ?? refuse('请选择属性')
  const num = Math.floor(Number(wanted.num))
  const isAlone = wanted.type === 'ONLY_BUY'
  // Written as a negation so that NaN is refused too; num < 1 would let it pass.
  if (!(num >= 1)) refuse('请选择购买数量')
  if (offer.limit && num > offer.limit) refuse(`每单限购${offer.limit}件`)
  if (isAlone && offer.groupsOnly) refuse('该商品不支持单独购买')
  if ((isAlone ? stockOf(world, variant) : piecesLeft(world, size, variant)) < num) refuse('商品库存不足')
  // The parent is the leader's order even if parent_id named another member's. 0 means that this
  // order opens a group or stands alone.
  return {
    goods,
    variant,
    num,
    price: isAlone ? variant.price : groupPrice(size, variant),
    offer: { groupBuyId: offer.id, size: size.id, parentId: group?.leader.id ?? 0, ...(isAlone && { isAlone }) },
  }
}

/** The pieces are the order's now, until it is called off. */
export function setAside(world: World, { variant, num, offer }: GroupTerms) {
  takeStock(world, variant, num)
  // The size is looked up again because the pieces taken are counted by the size object itself,
  // not by its id.
  if (!offer.isAlone) takePieces(world, sizeNamed(findGroupBuy(offer.groupBuyId)!, offer.size), num)
}
