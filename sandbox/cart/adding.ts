/*
 * Puts goods or sets into the cart after checking that they may be bought there. Both ways look
 * for a line with the same content first and raise its count; otherwise a new line goes to the
 * front, if there is room. `refuse` ends the call, so nothing is changed unless the checks before
 * it have passed.
 */
import { goodsIn } from '../catalogue/addedGoods'
import { findVariant, type Goods } from '../catalogue/goods'
import { findPackage } from '../catalogue/packages'
import { isOnSale, stockOf } from '../catalogue/shelves'
import { NEEDS_CODE } from '../fCodes/spending'
import { refuse } from '../serve'
import type { User } from '../users/user'
import type { World } from '../world'
import { cartLines } from './lines'

const MOST_LINES = 120

function atLeastOne(num: number) {
  return Number.isInteger(num) && num > 0 ? num : refuse('商品数量有误')
}

/**
 * Asked just before a new line is added, so a full cart still takes more of what it holds.
 */
function makeRoom(world: World, user: User) {
  if (cartLines(world, user.id).length >= MOST_LINES) refuse('购物车已满，请先清理一下')
}

/** How many pieces of a goods the cart holds, whatever their variant. */
const heldOf = (world: World, user: User, goods: Goods) =>
  cartLines(world, user.id).reduce((sum, line) => sum + ('goods' in line && line.goods === goods ? line.num : 0), 0)

export function addGoods(world: World, user: User, goodsId: number, attrIds: number[], wanted: number) {
  const num = atLeastOne(wanted)
  const goods = goodsIn(world, goodsId)
  if (!goods || !isOnSale(world, goods)) refuse('商品不存在或已下架')
  if (goods.negotiable) refuse('面议商品不可直接购买')
  if (goods.family.byCode) refuse(NEEDS_CODE)
  if (goods.family.grown) refuse('草药园奖励请直接兑换')
  if (goods.family.service) refuse('虚拟商品请直接购买')
  const variant = findVariant(goods, attrIds) ?? refuse('请选择属性')
  const lines = cartLines(world, user.id)
  const line = lines.find((known) => 'variant' in known && known.variant === variant)
  // Counts what the line already holds: with 2 in the cart and a stock of 4, adding 3 is refused.
  if ((line?.num ?? 0) + num > stockOf(world, variant)) refuse('商品库存不足')
  // The limit is per goods, so lines with other variants count too, while pieces inside sets do
  // not.
  if (goods.confine && heldOf(world, user, goods) + num > goods.confine) refuse(`【${goods.title}】限购${goods.confine}个`)
  if (line) line.num += num
  else {
    makeRoom(world, user)
    lines.unshift({ id: world.nextId(), num, isChecked: true, goods, variant })
  }
}

export function addPackage(world: World, user: User, packageId: number, wanted: number) {
  const num = atLeastOne(wanted)
  const set = findPackage(packageId)
  if (!set || set.parts.some(({ goods }) => !isOnSale(world, goods))) refuse('套餐已下架')
  const lines = cartLines(world, user.id)
  const line = lines.find((known) => 'package' in known && known.package === set)
  // A set is bought whole, so the part with the least stock decides.
  if (set.parts.some(({ variant }) => (line?.num ?? 0) + num > stockOf(world, variant))) refuse('套餐内商品库存不足')
  if (line) line.num += num
  else {
    makeRoom(world, user)
    lines.unshift({ id: world.nextId(), num, isChecked: true, package: set })
  }
}
