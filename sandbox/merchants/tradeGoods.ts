/*
 * Lists a partner shop's goods for its merchant and lets him put them on sale, take them off or
 * delete them. Both the list and the changes draw on the same set, the goods that belong to the
 * caller's shop. Changes are recorded on the shelves and not in the goods themselves, so sale
 * state and stock have to be asked for with the world at hand.
 */
import { MchGoodsTab, type MchGoodsEntry } from '../../contract/records/merchantTrade'
import { api } from '../api'
import { addedGoods } from '../catalogue/addedGoods'
import { assortment, type Goods } from '../catalogue/goods'
import { fromPrice } from '../catalogue/prices'
import { dropGoods, isDropped, isOnSale, setOnSale, stockOf } from '../catalogue/shelves'
import { yuan } from '../money'
import { flag } from '../orders/orderFlags'
import { pageOf } from '../paging'
import { sumOf } from '../pricing/shares'
import { guarded, refuse, type UserCall } from '../serve'
import type { World } from '../world'
import { ownShop } from './myShop'

const PAGE = 10

/** The newest first, those that came into being later before all others. */
function goodsOf(world: World, shopId: number): Goods[] {
  const isOwn = ({ shop }: Goods) => shop === shopId
  return [
    ...addedGoods(world).filter(isOwn).toReversed(),
    ...assortment.filter(isOwn).toSorted((one, other) => other.novelty - one.novelty),
  ]
}

/**
 * Added up over the variants, so goods count as sold out only once the last variant is gone.
 */
const leftOf = (world: World, { variants }: Goods) => sumOf(variants.map((variant) => stockOf(world, variant)))

const { OnSale, SoldOut, Warehouse } = MchGoodsTab

/**
 * Goods off sale belong to the warehouse whatever their stock; stock only divides those on sale.
 * With variants at 0 and 3 left, goods on sale appear under OnSale, and at 0 and 0 under SoldOut.
 */
const tabs: Record<number, (world: World, goods: Goods) => boolean> = {
  [OnSale]: (world, goods) => isOnSale(world, goods) && leftOf(world, goods) > 0,
  [SoldOut]: (world, goods) => isOnSale(world, goods) && !leftOf(world, goods),
  [Warehouse]: (world, goods) => !isOnSale(world, goods),
}

const mchGoodsEntry = (world: World, goods: Goods): MchGoodsEntry => ({
  id: goods.id,
  cover_pic: goods.pictures[0],
  name: goods.title,
  price: yuan(fromPrice(goods)),
  goods_num: leftOf(world, goods),
  sale_num: goods.sales,
  status: flag(isOnSale(world, goods)),
})

/**
 * An id from another shop gets the same refusal as one that doesn't exist. Deleted goods are still
 * found, so callers to whom that matters must check for it.
 */
function ownGoods(call: UserCall): Goods {
  const id = call.body.number('goods_id')
  return goodsOf(call.world, ownShop(call).id).find((goods) => goods.id === id) ?? refuse('商品不存在')
}

/** What partner shops sell, for those who run them. */
export const tradeGoods = [
  guarded(api.shop.goods, (call) => {
    const { world, query } = call
    const keyword = query.text('keyword')
    // A status without a tab of its own shows all goods that aren't deleted.
    const isWanted = tabs[query.number('status')] ?? (() => true)
    const found = goodsOf(world, ownShop(call).id).filter(
      (goods) => !isDropped(world, goods) && goods.title.includes(keyword) && isWanted(world, goods),
    )
    // Paging comes after the filter, so that page_count covers the matches alone, and entries are
    // built just for the page shown.
    const { list, page_count } = pageOf(found, query, PAGE)
    return { list: list.map((goods) => mchGoodsEntry(world, goods)), page_count }
  }),
  guarded(api.shop.set_status, (call) => {
    const goods = ownGoods(call)
    // Without this, goods already deleted could have their sale state changed.
    if (isDropped(call.world, goods)) refuse('商品已删除')
    setOnSale(call.world, goods.id, call.body.number('status') === 1)
    return null
  }),
  guarded(api.shop.delete, (call) => {
    dropGoods(call.world, ownGoods(call).id)
    return null
  }),
]
