/*
 * Builds the fields with which the shop and the bargain ask for a preview, from the checkout as it
 * stands.
 */
import type { PricedSettlement } from '@contract/records/checkout'
import type { Checkout } from '../checkout'
import { paysOnDelivery } from '../price'

/**
 * Works on copies, so the choice in `settlement` survives and counts again once the buyer leaves
 * cash on delivery.
 */
const withoutCoupons = (settlement: PricedSettlement[]) =>
  settlement.map((group): PricedSettlement => ({ ...group, picker_coupon: '' }))

export function previewFields(checkout: Checkout) {
  const { settlement, markUpData, address_id, address_str } = checkout
  return {
    mch_list: JSON.stringify(paysOnDelivery(checkout) ? withoutCoupons(settlement) : settlement),
    is_card_5: 1,
    active_markup_list: markUpData,
    address_id: address_id || undefined,
    longitude: address_str?.longitude,
    latitude: address_str?.latitude,
  }
}
