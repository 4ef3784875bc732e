/*
 * Serves the pages for gifts, reductions and markup offers, and lets a user add markup offers to
 * his cart or drop them. The lists are computed from the fixed tables and the current shelves on
 * each request. Adding and dropping both change the array that takenMarkups hands out, which is
 * the user's kept list itself, so they must edit it in place. An offer is checked against the
 * checked cart lines before it is added.
 */
import type { ListedMarkup } from '../../contract/records/offerPages'
import { canBuy } from '../cart/limits'
import { cartLines } from '../cart/lines'
import { api } from '../api'
import { goodsOnSale } from '../catalogue/aisles'
import { reductions } from '../catalogue/campaigns'
import { listed } from '../catalogue/listings'
import { reductionsOf } from '../catalogue/prices'
import { plainRecord } from '../catalogue/record'
import type { Domain } from '../domain'
import { pageOf } from '../paging'
import { linePieces, type Buyer } from '../pricing/articles'
import { guarded, refuse, serve, type Call } from '../serve'
import { markupActivities } from './data'
import { findGift, giftsLeft } from './gifts'
import { canBeTaken, findMarkup, isReached, markupsOf, takenMarkups, type MarkupOffer } from './markups'
import { attrText, markupRecord } from './records'

/**
 * The type of reduction that the tabs show when the request names none.
 */
const CUTS_AMOUNT = 1

const markupTabs = (shop: number) =>
  markupActivities.filter((activity) => activity.shop === shop).map(({ id, name }) => ({ id, name }))

/**
 * Stock and prices appear twice: as plain fields and again inside attr, which is a JSON text with
 * a single entry for the offer's one variant.
 */
function listedMarkup({ world }: Pick<Call, 'world'>, offer: MarkupOffer): ListedMarkup {
  const record = markupRecord(world, offer)
  const { attrs } = offer.variant
  return {
    ...record,
    cover_pic: record.pic,
    attr_name: attrText(offer.variant),
    attr: JSON.stringify([{ attr_list: attrs, num: record.goods_num, price: record.price, discount_price: record.add_price }]),
    num: record.goods_num,
  }
}

/**
 * Builds the entry without storing it; the caller adds it to the list.
 */
function takeAlong(buyer: Buyer, offer: MarkupOffer) {
  const { world, user } = buyer
  // Lines that are unchecked or cannot be bought neither help to reach the threshold nor use up
  // stock.
  const lines = cartLines(world, user.id).filter((line) => line.isChecked && canBuy(world, line))
  const articles = lines.flatMap((line) => linePieces(buyer, line))
  // The pieces in the cart come off the shelf first. With 3 in stock, 2 of the same variant in the
  // cart leave one for the offer, while 3 leave none and the request is refused.
  if (!canBeTaken(world, offer, articles)) refuse('换购商品已兑完')
  if (!isReached(offer, articles)) refuse('此商品价格不足以参加加价购活动')
  return { cardId: world.nextId(), offer }
}

export const offers: Domain = {
  routes: [
    serve(api.default.giftware, (call) => {
      // Goods that exist but are nobody's gift are refused as well, because findGift looks only
      // among the gifts.
      const gift = findGift(call.query.number('id')) ?? refuse('赠品不存在')
      const { pic_list, ...record } = plainRecord(call, gift)
      return { ...record, pic_url: pic_list.map(({ pic_url }) => pic_url), goods_num: giftsLeft(call.world, gift) }
    }),
    serve(api.cart.full_activity_tab, ({ query }) => ({
      active: reductions
        .filter(({ shop, type }) => shop === query.number('mch_id') && type === query.number('type', CUTS_AMOUNT))
        .map(({ full_id, name }) => ({ id: full_id, name })),
    })),
    serve(api.cart.full_activity, (call) => {
      const { world, query } = call
      const id = query.number('full_id')
      const goods = goodsOnSale(world).filter((one) => reductionsOf(one).some(({ full_id }) => full_id === id))
      // Ten goods to a page unless the request sets a limit, and no more than 50 whatever it asks
      // for.
      const { list, page_count } = pageOf(goods, query, Math.min(50, query.number('limit', 10)))
      return {
        list: list.map((one) => {
          const { id: goods_id, name, pic_url: pic, price, attr } = listed(call, one)
          return { goods_id, name, pic, price, attr }
        }),
        page_count,
      }
    }),
    serve(api.cart.markup_list_tab, ({ body }) => ({ active: markupTabs(body.number('mch_id')) })),
    serve(api.default.prefecture, (call) => {
      // The same page is asked for with either method, so the fields are read from wherever that
      // method carries them.
      const fields = call.request.method === 'POST' ? call.body : call.query
      const shop = fields.number('mch_id')
      const activity = fields.number('markup_id')
      // A markup_id of 0 does not narrow the list: all offers of the shop that are on sale are
      // shown.
      const list = markupsOf(call.world, shop).filter((offer) => !activity || offer.activity === activity)
      return { active: markupTabs(shop), list: list.map((offer) => listedMarkup(call, offer)) }
    }),
    /** The offers come whole, and only their ids count. Those that he has already may be the same wish, sent again. */
    guarded(api.default.addprefec, (call) => {
      const groups = call.body.json<{ active_list?: { id: number | string }[] }[]>('active_list', [])
      // Ids may come as numbers or text. Turning them into numbers before the set is built makes
      // 7011 and "7011" one wish; a group without a list adds nothing.
      const ids = new Set(groups.flatMap(({ active_list = [] }) => active_list).map(({ id }) => Number(id)))
      // One unknown id refuses the whole request before the cart is touched.
      const chosen = [...ids].map((id) => findMarkup(id) ?? refuse('换购活动已结束'))
      const taken = takenMarkups(call.world, call.user.id)
      // Comparing the objects themselves works because the offers are built once and findMarkup
      // returns those same objects.
      const others = chosen.filter((offer) => !taken.some((known) => known.offer === offer))
      // All new entries are made before push runs, so if the second offer is refused, the first is
      // not added either.
      taken.push(...others.map((offer) => takeAlong(call, offer)))
      return null
    }),
    guarded(api.default.delraise, ({ world, user, body }) => {
      // Unlike in adding, active_list holds card ids here, not offer ids.
      const ids = body.json<unknown[]>('active_list', []).map(Number)
      const taken = takenMarkups(world, user.id)
      // The remaining entries are worked out first and then replace the content of the same array.
      // With cards 31 and 32 taken, a request for 31 leaves 32; ids that match no card change
      // nothing.
      taken.splice(0, Infinity, ...taken.filter(({ cardId }) => !ids.includes(cardId)))
      return null
    }),
  ],
}
