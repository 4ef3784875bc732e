/*
 * Handles a shop's offers of goods at a lower price: checks whether the chosen lines reach one,
 * adds or removes it on the server, and builds the link to the page with goods for it. After a
 * success the cart is priced again, since the offers count towards the total. When no answer came,
 * the whole cart is read anew.
 */
import type { CartLine, ChosenMarkup, MarkupOffer } from '@contract/records/cart'
import { multiply, parseYuan } from '@/domain/money'
import { answerToTap } from '@/domain/server/answerToTap'
import { buildLink } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { answerFor } from './answerFor'
import { calculatePrice } from './calculatePrice'
import { countsForPrice, type Cart, type CartGroup } from './cart'
import { loadCart } from './loadCart'
import { addMarkup, removeMarkup } from './markupOffers'

/**
 * Two pieces at 30 and one at 50 come to 110, which reaches an offer from 110 but not one from
 * 111.
 */
const sumOf = (lines: CartLine[]) =>
  lines.filter(countsForPrice).reduce((sum, line) => {
    // A `unitPrice` that comes to 0 gives way to `price`.
    const price = parseYuan(line.unitPrice) || parseYuan(line.price)
    return sum + multiply(price, Number(line.num))
  }, 0)

/** Whether the chosen lines come to what the offer asks for. */
export const isReached = ({ up_price }: Pick<MarkupOffer, 'up_price'>, lines: CartLine[]) => sumOf(lines) >= parseYuan(up_price)

export const addgoods = oneAtATime(async (cart: Cart, group: CartGroup, offer: MarkupOffer) => {
  if (!isReached(offer, group.list)) {
    return void showToast({ title: '此商品价格不足以参加加价购活动', duration: 2000 })
  }
  const reply = await answerFor(cart, answerToTap(addMarkup([offer], group.mch_id)))
  // The server may have acted all the same.
  if (!reply) return void loadCart(cart)
  // Pricing also refreshes the group's `add_markup`, so the added goods are known before the
  // notice appears.
  if (reply.code === 0) await calculatePrice(cart)
  void showToast({ title: reply.code === 0 ? '加入成功' : (reply.msg ?? ''), duration: 1500 })
})

export async function deladdtrade(cart: Cart, group: CartGroup, { card_id }: ChosenMarkup) {
  const reply = await answerFor(cart, answerToTap(removeMarkup(card_id, group.mch_id)))
  if (!reply) return void loadCart(cart)
  if (reply.code !== 0) return
  // `calculatePrice` sends `add_markup` along, so the removed offer has to be gone before it runs.
  group.add_markup = group.add_markup.filter((chosen) => chosen.card_id !== card_id)
  await calculatePrice(cart)
}

export enum OfferPage {
  FullReduction = 1,
  Discount = 2,
  Markup = 3,
}

/** Shows goods of the shop that bring one of its offers nearer. */
export function offerPageLink({ mch_id, add_markup, list }: CartGroup, type: OfferPage) {
  // For other types this is false, which spreads to nothing, and the link carries only the shop
  // and the type.
  const chosen = type === OfferPage.Markup && {
    ids: JSON.stringify(add_markup.map((goods) => goods.id)),
    goods_list: JSON.stringify(list.filter(countsForPrice)),
  }
  return buildLink('/pages/cart/activity', { mch_id, type, ...chosen })
}
