/*
 * Shows a shop's goods in three ways: all of them with a keyword search, its categories as a tree,
 * and the goods of one category. All three start from goodsOfShop, which takes what is on sale and
 * puts the most appealing first. The platform's categories serve as shelves, and those in which
 * the shop has nothing are left out.
 */
import type { ShopCategory } from '../../contract/records/shopFront'
import { api } from '../api'
import { below, brandsAmong, byAppeal, goodsOnSale, inOrder, isIn, narrowed, tree } from '../catalogue/aisles'
import type { Goods } from '../catalogue/goods'
import { inShop } from '../catalogue/listings'
import { pageOf } from '../paging'
import { banner } from '../pictures/scenes'
import { searchAmong } from '../search/searchAmong'
import { serve } from '../serve'
import type { World } from '../world'
import type { Shop } from './data'
import { shopAsked } from './profile'

const PAGE = 20
/** So many goods are worth an advertisement. */
const ADVERTISED = 4

/** The best first. */
export const goodsOfShop = (world: World, shop: Shop) => byAppeal(goodsOnSale(world).filter((goods) => goods.shop === shop.id))

/** The platform's categories as far as the shop fills them, its main trade first. One with a single shelf is not divided. */
function categoriesOf(shop: Shop, goods: Goods[]): ShopCategory[] {
  // Makes a new array, which is why the sort below can't disturb the shared tree.
  const filled = <Category extends { id: number }>(list: Category[]) => list.filter(({ id }) => goods.some(isIn(id)))
  const ownOf = ({ id }: { id: number }) => goods.filter(isIn(id))
  const byTrade = filled(tree).sort((one, other) => ownOf(other).length - ownOf(one).length)
  return byTrade.map(({ id, name, list }) => {
    // The icons below are looked for among these goods, so whatever is in a third-level category
    // must be in its top category as well.
    const own = ownOf({ id })
    const shelves = filled(list)
    // The first is the most appealing one; the slice gives an empty list where there is none.
    const products = own.slice(0, 1).map(({ look }) => look)
    // Three goods leave advert_pic empty, four get a banner.
    return {
      id,
      name,
      advert_pic: own.length < ADVERTISED ? '' : banner({ title: name, subtitle: shop.name, tone: shop.tone, products }, 720, 240),
      list:
        shelves.length < 2
          ? []
          : shelves.map((shelf) => ({
              id: shelf.id,
              name: shelf.name,
              list: filled(shelf.list).map((third) => ({
                id: third.id,
                name: third.name,
                icon: own.find(isIn(third.id))!.pictures[0],
              })),
            })),
    }
  })
}

export const shopShelves = [
  serve(api.shop.all_goods, (call) => {
    const { found, isMatch } = searchAmong(goodsOfShop(call.world, shopAsked(call)), call.query.text('keyword'))
    // Finding nothing is answered with an empty string, not with an empty list.
    if (!found.length) return ''
    // Sorted before it is cut into pages, so the order runs on from one page to the next.
    const { list, page_count } = pageOf(inOrder(found, call.query), call.query, PAGE)
    return { goods_list: list.map((goods) => inShop(call, goods)), page_count, is_match_all: isMatch ? 1 : 0 }
  }),
  serve(api.shop.shop_classify, (call) => {
    const shop = shopAsked(call)
    return { list: categoriesOf(shop, goodsOfShop(call.world, shop)) }
  }),
  serve(api.shop.classify_list, (call) => {
    const category = call.query.number('id')
    const all = goodsOfShop(call.world, shopAsked(call))
    const goods = all.filter(isIn(category))
    const { list, page_count } = pageOf(inOrder(narrowed(goods, call.query), call.query), call.query, PAGE)
    // A category without parts of its own shows its siblings instead. Its parent is its id without
    // the last digit, 123 belonging to 12, so ids in the tree have to be built that way.
    const parts = below(category).length ? below(category) : below(Math.floor(category / 10))
    // The parts are checked against all goods of the shop; against those of the category alone,
    // the siblings would vanish. Brands are gathered before narrowing, so choosing one doesn't
    // remove the others from the choice.
    return {
      list: list.map((one) => inShop(call, one)),
      page_count,
      listCat: parts.filter(({ id }) => all.some(isIn(id))),
      screen_list: { brand_list: brandsAmong(goods) },
    }
  }),
]
