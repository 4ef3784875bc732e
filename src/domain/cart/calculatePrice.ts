import type { CalculatedShop } from '@contract/records/cart'
import type { Id } from '@contract/records/id'
import { toRaw } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { sameId } from '@/utils/sameId'
import { answerFor } from './answerFor'
import { calculateInfoOf, countsForPrice, linesOf, type Cart, type CartGroup } from './cart'

/** Read past Vue's watchers, which would take their time with a long cart. */
const priceForm = (cart: Cart) =>
  toRaw(cart)
    .groups.map(({ mch_id, add_markup, list }) => ({ mch_id, add_markup, goods_list: list.filter(countsForPrice) }))
    .filter((group) => group.goods_list.length)

const newest = new WeakMap<Cart, symbol>()

/** The chosen lines change. Their price is asked for once the server has them, and no older one counts any more. */
export function dropPrice(cart: Cart) {
  newest.delete(cart)
  cart.isPricing = true
}

/** Lets the server price the chosen lines. Only the answer to the newest question counts. */
export async function calculatePrice(cart: Cart) {
  const question = Symbol()
  newest.set(cart, question)
  cart.isPricing = true
  const form = { mch_list: JSON.stringify(priceForm(cart)) }
  const reply = await answerFor(cart, getData(apiTable.cart.calculate, 'POST', form))
  if (newest.get(cart) !== question) return
  cart.isPricing = false
  cart.calculateInfo = reply?.code === 0 ? calculateInfoOf(reply, reply.cal) : undefined
  if (reply?.code !== 0) return
  for (const group of cart.groups) takeOffers(group, offersOf(reply.data, group.mch_id))
  if (!linesOf(cart).length) cart.isManage = false
}

const offersOf = (shops: CalculatedShop[] | null, mch_id: Id) =>
  shops?.find((shop) => sameId(shop.mch_id, mch_id))

/** A shop without chosen lines has nothing to offer. */
function takeOffers(group: CartGroup, offers: CalculatedShop | undefined) {
  group.markup_activity_name = offers?.markup_activity_name ?? ''
  group.markup_list = offers?.markup_list ?? []
  group.add_markup = offers?.add_markup ?? []
  group.mch_discount_sum_price = offers?.mch_discount_sum_price ?? 0
  const prices = new Map(offers?.goods_list.map((line) => [String(line.cart_id), line.discount_price]))
  for (const line of group.list) line.discount_price = prices.get(String(line.cart_id)) ?? 0
}
