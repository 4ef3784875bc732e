/*
 * Answers the browsing requests: the category tree, the brands, and the lists of goods by
 * category, by brand, for points and for a coupon. The list handlers share one path: goods on sale
 * in the world sorted by appeal, a filter, the order that the request wants, one page, and only
 * then the records for that page's goods. `tree` is built once when the module loads, from the
 * fixed assortment, so what a world adds or withdraws does not change it.
 */
import type { FirstCategory } from '../../contract/records/categories'
import { api } from '../api'
import { takesCoupons } from '../coupons/scope'
import type { Fields } from '../fields'
import { takesGiftCard } from '../giftCards/takesGiftCard'
import { pageOf } from '../paging'
import { tileIcon } from '../pictures/icons'
import { banner } from '../pictures/scenes'
import { serve, whole } from '../serve'
import { hotWords } from '../search/hotWords'
import type { World } from '../world'
import { addedGoods } from './addedGoods'
import { brandFacts, brands, type BrandName } from './brands'
import { categoryTree, isWithin } from './categories'
import { assortment, type Goods } from './goods'
import { inCategory, listed } from './listings'
import { fromPrice } from './prices'
import { isOnSale } from './shelves'

const PAGE = 20

/**
 * Reserved families are already missing from `assortment`, while what the world has added is
 * checked only for being on sale.
 */
export const goodsOnSale = (world: World) => [...assortment, ...addedGoods(world)].filter((goods) => isOnSale(world, goods))

/**
 * Takes the category first, so that the result fits straight into `filter` and `some`: `isIn(11)`
 * accepts goods whose family stands at 112.
 */
export const isIn = (category: number) => (goods: Goods) => isWithin(goods.family.category, category)

/** By the codes that requests name. */
const orders: Record<number, (one: Goods, other: Goods) => number> = {
  // `inOrder` never gets here, since it treats 0 as no wish; `byAppeal` is what uses this entry.
  0: (one, other) => other.appeal - one.appeal,
  1: (one, other) => other.novelty - one.novelty,
  // The only one that rises, cheapest first; the others put the highest value in front.
  2: (one, other) => fromPrice(one) - fromPrice(other),
  3: (one, other) => other.sales - one.sales,
}

/**
 * Has to stay the key of the price order above, the only one that `sort_type` can turn round.
 */
const BY_PRICE = 2

/** Sorted as the request wants it; without a wish the goods stay in the order they came in. */
export function inOrder(goods: Goods[], query: Fields): Goods[] {
  // A code without an entry in `orders` is treated like no wish.
  const sort = query.number('sort')
  const order = orders[sort]
  if (!sort || !order) return goods
  // `toSorted` leaves the caller's array alone and keeps equal goods in the order they came in,
  // here mostly by appeal. Turning the result round for falling prices also turns round those
  // ties.
  const sorted = goods.toSorted(order)
  return sort === BY_PRICE && query.number('sort_type') === 1 ? sorted.toReversed() : sorted
}

export const byAppeal = (goods: Goods[]) => goods.toSorted(orders[0])

/**
 * The first picture of the category's most appealing article, or an empty text where the
 * assortment has nothing in it.
 */
const iconOf = (category: number) => byAppeal(assortment.filter(isIn(category)))[0]?.pictures[0] ?? ''

/**
 * Ids come from places, not from the names: the first branch is 1, its first child 11, and that
 * child's second entry 112. `isWithin` and the categories of the families count on this scheme. A
 * level has room for nine children, because a tenth below 1 would get 1 * 10 + 10 = 20 and so
 * count as part of 2.
 */
export const tree: FirstCategory[] = Object.entries(categoryTree).map(([name, branch], i) => {
  const first = i + 1
  // The advert's banner shows this article, so a branch with an advert needs at least one article
  // in the assortment.
  const [best] = byAppeal(assortment.filter(isIn(first)))
  const { subtitle, glyph, tone, advert, children } = branch
  return {
    id: first,
    name,
    subtitle,
    pic_url: tileIcon(glyph, tone),
    advert_pic: advert ? banner({ title: advert.title, subtitle: advert.subtitle, tone, products: [best.look] }, 720, 240) : '',
    advert_url: advert?.url ?? '',
    list: Object.entries(children).map(([name, names], j) => {
      const second = first * 10 + j + 1
      return {
        id: second,
        name,
        list: names.map((name, k) => ({ id: second * 10 + k + 1, name, pic_url: iconOf(second * 10 + k + 1) })),
      }
    }),
  }
})

/**
 * The direct children of a category, cut down to id and name. An id below 10 is looked up on the
 * first level, any other on the second, so 11 gives 111, 112 and 113. A category of the third
 * level or an unknown id gives an empty list.
 */
export const below = (category: number) =>
  (category < 10
    ? tree.find(({ id }) => id === category)?.list
    : tree.flatMap(({ list }) => list).find(({ id }) => id === category)?.list
  )?.map(({ id, name }) => ({ id, name })) ?? []

/**
 * The set drops repeated brands and keeps the order in which the goods first show them.
 */
export const brandsAmong = (goods: Goods[]) =>
  [...new Set(goods.map(({ brand }) => brand))].map((name) => ({ id: brandFacts(name).id, name }))

/**
 * Gives undefined for an id that no brand has, and the callers differ in what they make of that:
 * `narrowed` then drops the brand condition, while the brand's own list finds nothing.
 */
const brandOf = (id: number) => (Object.keys(brands) as BrandName[]).find((name) => brands[name].id === id)

/** What is left of these goods by the brand and the prices that the request names. */
export function narrowed(goods: Goods[], query: Fields): Goods[] {
  const brand = brandOf(query.number('brand_id'))
  // Requests give yuan and `fromPrice` gives fen, so 50 becomes 5000. Without an upper price the
  // limit stays infinite, and both limits are themselves included.
  const [from, to] = [query.number('min_price'), query.number('max_price', Infinity)].map((yuan) => yuan * 100)
  return goods.filter((one) => (!brand || one.brand === brand) && fromPrice(one) >= from && fromPrice(one) <= to)
}

/** Several ids as texts joined by commas; 0 and nothing mean all. */
const idsIn = (query: Fields, name: string) => query.text(name).split(',').map(Number).filter(Boolean)

/** What a coupon can be spent on. A list of ids that is empty leaves its side open. */
function goodsForCoupon(world: World, query: Fields): Goods[] {
  // The names on the left must keep the order of the fields in this list, since only the position
  // ties them together.
  const [categories, brandIds, only, without] = ['mch_cat_id', 'brand_id', 'goods_id', 'filter_goods_ids'].map((name) =>
    idsIn(query, name),
  )
  // Compared exactly, so 0 means the platform's own goods and not those of every shop.
  const shop = query.number('mch_id')
  const words = query.text('goods_name')
  const byGiftCard = query.number('is_gift_card_goods') === 1
  // 5 keeps only medicines, 6 only other goods; any other value gives undefined, which switches
  // the condition off.
  const wantsMedicine = { 5: true, 6: false }[query.number('appoint_type')]
  return byAppeal(goodsOnSale(world)).filter(
    (goods) =>
      goods.shop === shop &&
      (byGiftCard ? takesGiftCard(goods) : takesCoupons(goods)) &&
      (!only.length || only.includes(goods.id)) &&
      !without.includes(goods.id) &&
      (!categories.length || categories.some((category) => isIn(category)(goods))) &&
      (!brandIds.length || brandIds.includes(brandFacts(goods.brand).id)) &&
      (wantsMedicine === undefined || !!goods.family.drug === wantsMedicine) &&
      goods.title.includes(words),
  )
}

/** The categories that these goods are divided into: those below the coupon's only one, or the first level. */
function tabsOf(goods: Goods[], query: Fields) {
  // With exactly one id the tabs are its children; with none or several they are the first level.
  // Tabs without any of the goods are left out.
  const [category, ...others] = idsIn(query, 'mch_cat_id')
  const tabs = category && !others.length ? below(category) : tree
  return tabs.filter(({ id }) => goods.some(isIn(id))).map(({ id, name }) => ({ id, name }))
}

export const aisles = [
  serve(api.default.cat_list, () => ({ list: tree })),
  serve(api.default.cats, ({ query }) => {
    // 0 stands for all categories: every brand of the assortment is named, and the answer has no
    // `list`, because spreading 0 adds no field.
    const category = query.number('cat_id')
    return { hot_search: hotWords, brand_list: brandsAmong(assortment.filter((goods) => !category || isIn(category)(goods))), ...(category && { list: below(category) }) }
  }),
  serve(api.default.cat_goods, (call) => {
    const { world, query } = call
    const category = query.number('cat_id')
    const found = byAppeal(goodsOnSale(world)).filter((goods) => !category || isIn(category)(goods))
    const { list, page_count } = pageOf(inOrder(narrowed(found, query), query), query, PAGE)
    return { list: list.map((goods) => inCategory(call, goods)), page_count }
  }),
  serve(api.default.brand_goods_list, (call) => {
    const { world, query } = call
    // For an unknown brand this is undefined, which equals no article's brand, so the list comes
    // out empty.
    const brand = brandOf(query.number('brand_id'))
    const found = byAppeal(goodsOnSale(world)).filter(
      (goods) => goods.brand === brand && goods.title.includes(query.text('keyword')),
    )
    // The request may choose the size of its page, but gets at most 50; without a limit it is 20.
    const { list, page_count } = pageOf(inOrder(found, query), query, Math.min(50, query.number('limit', PAGE)))
    return whole({ code: 0, data: null, list: list.map((goods) => listed(call, goods)), page_count })
  }),
  // Points help to pay for anything but prescriptions.
  serve(api.default.integral_goods_list, (call) => {
    const { world, query } = call
    const found = byAppeal(goodsOnSale(world)).filter(
      ({ family, negotiable, title }) => family.drug?.mark !== 'rx' && !negotiable && title.includes(query.text('goods_name')),
    )
    const { list, page_count } = pageOf(inOrder(found, query), query, PAGE)
    return { list: list.map((goods) => listed(call, goods)), page_count }
  }),
  serve(api.default.coupon_goods, (call) => {
    const { world, query } = call
    // Kept apart from the goods of the chosen tab, because `tabsOf` needs all of them: otherwise
    // choosing one tab could make the others disappear.
    const all = goodsForCoupon(world, query)
    const tab = query.number('cat_id')
    const { list, page_count } = pageOf(inOrder(tab ? all.filter(isIn(tab)) : all, query), query, PAGE)
    return {
      list: list.map((goods) => listed(call, goods)),
      cat_list: tabsOf(all, query),
      page_count,
    }
  }),
]
