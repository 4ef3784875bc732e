import type { PickupStore } from '@contract/records/checkout'
import { PaymentCode } from '@contract/records/payment'
import { getMap } from '@/domain/places/choosePlace'
import { changePart, platformPart, type Checkout, type ShopPart } from './checkout'
import { getconData, priceDelivery } from './preview'
import { paysOnDelivery, updatePrice } from './price'

const PICKUP_ONLY = 2

export const isPickup = ({ shopping_method_index }: Checkout, { send_type }: ShopPart) =>
  Number(send_type) === PICKUP_ONLY || (Number(send_type) === 0 && shopping_method_index === 1)

/** Who comes for any of his goods cannot pay a courier. */
export const offline_store = (checkout: Checkout) =>
  checkout.shopping_method_index === 1 || checkout.goods_list.some((part) => Number(part.send_type) === PICKUP_ONLY)

/** 0 delivery, 1 pickup */
export function shoppingMethod(checkout: Checkout, index: 0 | 1) {
  const part = platformPart(checkout)
  checkout.shopping_method_index = index
  if (part) changePart(checkout, part.mch_id, { offline: index })
  if (index === 1 && paysOnDelivery(checkout)) checkout.payment_type = -1
  if (index === 1) checkout.chosen = new Set([...checkout.chosen].filter((code) => code !== PaymentCode.CashOnDelivery))
  updatePrice(checkout)
  // Who comes for his goods pays no freight.
  checkout.settlement = checkout.settlement.map((group) =>
    Number(group.mch_id) === 0 ? { ...group, offline: index } : group,
  )
  return priceDelivery(checkout)
}

/** Asks for the stores around a place of the buyer's choice. */
export async function checkStore(checkout: Checkout) {
  const place = await getMap()
  if (!place) return
  checkout.address_str = place
  // Set only now: the map covered the page, and leaving that forgets the place.
  checkout.choosemap = true
  checkout.store_show = true
  await getconData(checkout)
}

export function storeItemCli(checkout: Checkout, shop: PickupStore) {
  const part = platformPart(checkout)
  if (part) changePart(checkout, part.mch_id, { shop })
  checkout.store_show = false
}
