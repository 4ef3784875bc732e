/*
 * Answers the checkout page: which goods, prices, addresses, ways of paying and exchange offers
 * the buyer has before him. The `preview` route reads the sent parts, finds the goods, prices them
 * and hands the result to `previewRecord`, which reads the funds once and builds the answer from
 * them. It also keeps the articles in `lastPreview`. The address helpers come in a lenient and a
 * strict form; placing an order uses the strict one.
 */
import type { AddressRecord } from '../../contract/records/address'
import { OFFER_CHANGED, type CheckoutAddress, type CheckoutMarkup, type SubmitPreview } from '../../contract/records/checkout'
import { addressesOf } from '../addresses/addressBook'
import { api } from '../api'
import { codeFor } from '../fCodes/spending'
import type { Fields } from '../fields'
import { consumerCardsOf } from '../funds/consumerCards'
import { showFunds } from '../funds/shownFunds'
import { prizeFor } from '../garden/prizes'
import { yuan } from '../money'
import { canBeTaken, isReached, markupsOf, takenMarkups } from '../offers/markups'
import { attrText } from '../offers/records'
import { patientsOf } from '../patients/patients'
import { payChannels } from '../payments/channels'
import type { Buyer } from '../pricing/articles'
import { sumOf } from '../pricing/shares'
import { guarded, refuse, type UserCall } from '../serve'
import type { Point } from '../stores/nearStores'
import { userSlice } from '../world'
import { fundsCaps, usablePoints } from './caps'
import { epidemicRule } from './epidemicRule'
import { groupRecord } from './groupRecord'
import { isRecipe, priceOrder, type OrderPrice } from './orderPrice'
import { payTypesFor } from './payTypes'
import { readParts, wishesIn } from './sentParts'
import { findWanted, type Wanted } from './wanted'

/** The buyer's own address, the default one unless the request names another. */
export function chosenAddress(buyer: Buyer, form: Fields): AddressRecord | undefined {
  const address = shownAddress(buyer, form)
  const id = form.number('address_id')
  // If address 7 was deleted and the default is 3, `shownAddress` gives 3, which is not 7, so the
  // order is refused instead of going to the wrong place. Without an id the default stands, or
  // `undefined` if there are no addresses.
  return id && address?.id !== id ? refuse('收货地址已删除，请重新确认', OFFER_CHANGED) : address
}

/** Whoever only looks is shown his default address in place of one that he has deleted. */
export function shownAddress({ world, user }: Buyer, form: Fields): AddressRecord | undefined {
  const addresses = addressesOf(world, user.id)
  // The first address in the book serves as the default.
  return addresses.find(({ id }) => id === form.number('address_id')) ?? addresses[0]
}

/**
 * Where city and province bear the same name it is written once: 北京市, 北京市, 海淀区 become 北京市海淀区.
 */
export const addressRecord = ({ id, name, mobile, province, city, district, detail }: AddressRecord): CheckoutAddress => ({
  id,
  name,
  mobile,
  province: province + (city === province ? '' : city) + district,
  detail,
})

export function placeOf(form: Fields, address: AddressRecord | undefined): Point | undefined {
  // The position sent with the request goes before that of the address, but only if both
  // coordinates are there; half a pair is ignored.
  if (form.text('longitude') && form.text('latitude')) {
    return { lng: form.number('longitude'), lat: form.number('latitude') }
  }
  return address?.lng && address.lat ? { lng: Number(address.lng), lat: Number(address.lat) } : undefined
}

/** What could be taken along with these goods, or already is. */
function markupRecords({ world, user }: Buyer, { articles }: Wanted): CheckoutMarkup[] {
  // Offers are measured against the other goods only, so one exchange offer cannot help to reach
  // the next.
  const others = articles.filter(({ markup }) => !markup)
  const shops = new Set(others.map(({ goods }) => goods.shop))
  return [...shops]
    .flatMap((shop) => markupsOf(world, shop))
    .filter((offer) => isReached(offer, others) && canBeTaken(world, offer, others))
    .map((offer) => ({
      id: offer.id,
      goods_id: offer.goods.id,
      pic: offer.variant.picture,
      goods_name: offer.goods.title,
      attr_name: attrText(offer.variant),
      add_price: yuan(offer.price),
      price: yuan(offer.variant.price),
      is_checked: articles.some(({ markup }) => markup === offer) ? 1 : 0,
      card_id: takenMarkups(world, user.id).find((taken) => taken.offer === offer)?.cardId,
      mch_id: offer.shop,
    }))
}

/** What each user has in his checkout, for operators who want to surprise him there. */
export const lastPreview = userSlice((): Pick<Wanted, 'articles'> => ({ articles: [] }))

/**
 * The request groups its offers; only their ids are kept, and a group without a list adds none.
 */
function chosenMarkups(form: Fields): number[] {
  const groups = form.json<{ active_list?: { id: number | string }[] }[]>('active_markup_list', [])
  return groups.flatMap(({ active_list = [] }) => active_list.map(({ id }) => Number(id)))
}

export const preview = guarded(api.order.new_submit_preview, (call): SubmitPreview => {
  const { world, user, body } = call
  const sent = readParts(body)
  const wanted = findWanted(call, sent.flatMap(({ goods_list = [] }) => goods_list), chosenMarkups(body))
  const fCode = codeFor(call, sent, wanted.articles)
  prizeFor(world, user.id, wanted.articles)
  // The lenient form: a deleted address does not stop the preview, while `placeOrders` refuses it.
  const address = shownAddress(call, body)
  const price = priceOrder(call, wanted.articles, wishesIn(sent), address)
  // Replaces what the last preview left, so operators see only the latest goods.
  lastPreview(world, user.id).articles = wanted.articles
  // `previewRecord` is not given the F code, so it is laid over each group here, with 0 for none.
  const { mch_list, ...record } = previewRecord(call, wanted, price, address)
  return { ...record, mch_list: mch_list.map((group) => ({ ...group, f_code_id: fCode?.id ?? 0 })) }
})

/** What the buyer is told of an order before he places it. */
export function previewRecord(call: UserCall, wanted: Wanted, price: OrderPrice, address: AddressRecord | undefined): SubmitPreview {
  const { world, user, body } = call
  const purse = showFunds(call)
  // A point is worth one fen: 250 usable points are offered as 2.5 yuan off.
  const points = usablePoints(price, purse)
  // The sum is shown before the instant reduction, which stands beside it: a total of 30000 fen
  // without prescription goods keeps its 300 yuan and names 5 yuan separately. One prescription
  // article rules out balance and gift card for the whole order, even if other parts are giftable.
  return {
    mch_list: price.parts.map((part) => groupRecord(world, part, placeOf(body, address))),
    mch_num: sumOf(wanted.articles.map(({ num }) => num)),
    pay_type_list: payTypesFor(price.parts),
    address: address ? addressRecord(address) : '',
    patient: wanted.articles.some(isRecipe) ? (patientsOf(world, user.id)[0] ?? '') : '',
    user_info: { money: yuan(purse.money), gift_card_amount: yuan(purse.giftCard) },
    coupon_after_sum_price: yuan(price.total),
    reduce_price: yuan(price.instantReduction),
    ...fundsCaps(price, purse),
    ...payChannels(world),
    is_can_gift_card_pay: !price.isRecipe && price.parts.some(({ giftable }) => giftable) ? 1 : 0,
    is_can_balance_pay: price.isRecipe ? 0 : 1,
    card_confirm_is_use: 1,
    rest_money_confirm_is_use: 1,
    consumer_card: consumerCardsOf(world, user.id),
    integral: { forehead: yuan(points), forehead_integral: points },
    is_recipe: price.isRecipe ? 1 : 0,
    markup_list: markupRecords(call, wanted),
    is_cart_submit: wanted.cartLines.length ? 1 : 0,
    antiepidemic: epidemicRule(world, wanted.articles),
  }
}
