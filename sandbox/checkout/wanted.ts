/*
 * Finds the goods that a request names and refuses those that cannot be bought. `findWanted`
 * gathers cart lines, parts of sets and single goods, adds the exchange offers that these reach,
 * and checks everything together against shelves and limits. Preview and placing both go through
 * it, so an order is looked up anew and not taken from the preview.
 */
import type { CartGift } from '../../contract/records/cart'
import { GOODS_GONE, type CheckoutLineSource } from '../../contract/records/checkout'
import type { Id } from '../../contract/records/id'
import { cartLines, shopOfLine, type CartLine } from '../cart/lines'
import { goodsIn } from '../catalogue/addedGoods'
import { findVariant, type Variant } from '../catalogue/goods'
import { findPackage, type Package } from '../catalogue/packages'
import { isOnSale, stockOf } from '../catalogue/shelves'
import { canBeTaken, findMarkup, isReached, takenMarkups, type MarkupOffer } from '../offers/markups'
import { linePieces, markupPiece, pieces, setPieces, type Article, type Buyer } from '../pricing/articles'
import { sumOf } from '../pricing/shares'
import { refuse } from '../serve'

/** A line of a settlement list, or one that a preview has answered with. */
export interface SentLine extends CheckoutLineSource {
  goods_id?: Id
  num?: number | string
  gift_goods?: Pick<CartGift, 'goods_num'>[]
}

/**
 * The cart lines are kept beside the articles so that `takeGoods` can remove just these from the
 * cart.
 */
export interface Wanted {
  articles: Article[]
  cartLines: CartLine[]
}

/** The goods of a set can be ordered by an id of their own each; all of them together cost what the set does. */
export const joinId = (set: Package, place: number) => set.id * 100 + place

const gone = (msg: string) => refuse(msg, GOODS_GONE)

function fromCart({ world, user }: Buyer, ids: Set<number>): CartLine[] {
  const lines = cartLines(world, user.id).filter(({ id }) => ids.has(id))
  // If three ids are sent and only two lines are found, the whole request is refused rather than
  // shortened.
  return lines.length === ids.size ? lines : gone('商品已不在购物车中')
}

function fromSets(buyer: Buyer, ids: Set<number>): Article[] {
  // The ids 1200, 1201 and 1202 all lead to set 12, which is looked up once.
  return [...new Set([...ids].map((id) => Math.floor(id / 100)))].flatMap((setId) => {
    const set = findPackage(setId) ?? gone('套餐已下架')
    const parts = setPieces(buyer, set, 1).filter((_, place) => ids.has(joinId(set, place)))
    const isWhole = parts.length === set.parts.length
    // The set price holds only if every part was asked for. Otherwise the chosen parts are priced
    // as single goods.
    return isWhole ? parts : parts.map(({ goods, variant }) => pieces(buyer, goods, variant, 1))
  })
}

function lone(buyer: Buyer, { goods_id, attr = [], num }: SentLine): Article {
  const goods = goodsIn(buyer.world, Number(goods_id)) ?? gone('商品不存在或已下架')
  const variant = findVariant(goods, attr.map(({ attr_id }) => Number(attr_id))) ?? refuse('请选择属性')
  if (goods.negotiable) refuse('面议商品不可直接购买')
  const count = Number(num)
  // "2" passes; 0, 1.5 and a missing number are refused.
  return Number.isInteger(count) && count > 0 ? pieces(buyer, goods, variant, count) : refuse('商品数量有误')
}

/** Goods from the cart bring along what was chosen beside them there. */
function markupsFor({ world, user }: Buyer, lines: CartLine[], named: Set<number>): MarkupOffer[] {
  // For shops with goods from the cart, the choice stored there decides, and offers named in the
  // request are ignored. Named offers count for the other shops only, and unknown ids drop out.
  const shops = new Set(lines.map(shopOfLine))
  const taken = takenMarkups(world, user.id).map(({ offer }) => offer)
  const others = [...named].map(findMarkup).filter((offer) => offer !== undefined)
  return [...new Set([...taken.filter(({ shop }) => shops.has(shop)), ...others.filter(({ shop }) => !shops.has(shop))])]
}

function checkShelves({ world }: Buyer, articles: Article[]) {
  const wanted = new Map<Variant, number>()
  for (const { goods, variant, num } of articles) {
    if (!isOnSale(world, goods)) gone(`【${goods.title}】已下架`)
    // Pieces of a variant are added up over all articles: with 4 in stock, 3 from the cart pass,
    // but 2 more bought directly make 5 and are refused.
    wanted.set(variant, (wanted.get(variant) ?? 0) + num)
    if (wanted.get(variant)! > stockOf(world, variant)) gone(`【${goods.title}】库存不足`)
    // An exchange offer comes on top of what somebody may buy.
    const all = sumOf(articles.filter((article) => article.goods === goods && !article.markup).map((article) => article.num))
    // The limit counts all variants of the goods together; without a `confine`, or with 0, there
    // is none.
    if (goods.confine && all > goods.confine) refuse(`【${goods.title}】限购${goods.confine}个`)
  }
}

/**
 * Missing and zero ids are left out, and an id sent twice counts once.
 */
const idsOf = (lines: SentLine[], name: 'cart_id' | 'parts_join_id' | 'markup_id') =>
  new Set(lines.flatMap((line) => (line[name] ? [Number(line[name])] : [])))

/** What a buyer asks for, found on the shop's own shelves: of a request only ids, values and quantities count. */
export function findWanted(buyer: Buyer, sent: SentLine[], markupIds: number[] = []): Wanted {
  const lines = fromCart(buyer, idsOf(sent, 'cart_id'))
  const direct = sent.filter(({ cart_id, parts_join_id, markup_id }) => !cart_id && !parts_join_id && !markup_id)
  const articles = [
    ...lines.flatMap((line) => linePieces(buyer, line)),
    ...fromSets(buyer, idsOf(sent, 'parts_join_id')),
    ...direct.map((line) => lone(buyer, line)),
  ]
  // Checked before exchange offers are added, so none can be ordered on its own.
  if (!articles.length) refuse('您还没有选择商品哦')
  const markups = markupsFor(buyer, lines, new Set([...idsOf(sent, 'markup_id'), ...markupIds]))
  // An offer that is no longer reached is dropped silently, without refusing the order.
  const taken = markups.filter((offer) => isReached(offer, articles) && canBeTaken(buyer.world, offer, articles))
  const all = [...articles, ...taken.map(markupPiece)]
  checkShelves(buyer, all)
  return { articles: all, cartLines: lines }
}
