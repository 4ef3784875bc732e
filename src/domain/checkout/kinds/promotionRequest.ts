/*
 * Holds what flash sales and group purchases share when they talk to their servers. `askPromotion`
 * asks for a preview and leaves its conversion to a `read` function, `promotionRequest` builds the
 * common part of the order form. Both take the goods from `checkout.purchase`.
 */
import type { PromotionPreview } from '@contract/records/promotionPreview'
import type { Endpoint, Reply } from '@contract/api/endpoint'
import { baofuKind } from '@/domain/payment/payChannels'
import { getData } from '@/domain/server/request'
import type { Checkout } from '../checkout'
import { isPickup } from '../delivery'
import { submittedCodes } from '../submitProblem'
import type { PreviewAnswer } from './kind'
import { checkoutPreview, type PromotionPricing } from './promotionPreview'

/**
 * These codes start at 1, unlike `shopping_method_index`, where 0 is delivery and 1 is pickup.
 */
const COURIER = 1
const PICKUP = 2

export async function askPromotion(
  checkout: Checkout,
  endpoint: Endpoint<Reply<PromotionPreview>>,
  pricing: PromotionPricing,
  fields: object = {},
): Promise<PreviewAnswer> {
  const { purchase, address_id, address_str } = checkout
  const reply = await getData(endpoint, 'GET', {
    goods_info: purchase && JSON.stringify(purchase),
    address_id: address_id || undefined,
    longitude: address_str?.longitude,
    latitude: address_str?.latitude,
    ...fields,
  })
  const isLeader = purchase?.type === 'GROUP_BUY'
  // Looks at the delivery choice when it is called, not when the request went out. Reading the
  // same answer again after a switch therefore gives the new prices without another request, which
  // is what `pricesDelivery` promises.
  const read = () =>
    checkoutPreview(reply.data, pricing, { wantsPickup: checkout.shopping_method_index === 1, isLeader })
  return { code: reply.code, msg: reply.msg, read, pricesDelivery: true }
}

/**
 * One part that is fetched makes the whole order a pickup.
 */
const comesForGoods = (checkout: Checkout) => checkout.goods_list.some((part) => isPickup(checkout, part))

/** As these servers name the chosen way of delivery. */
export const deliveryCode = (checkout: Checkout) => (comesForGoods(checkout) ? PICKUP : COURIER)

export function promotionRequest(checkout: Checkout) {
  const { data, goods_list, purchase } = checkout
  const [part] = goods_list
  // Without submitted codes the list is empty, and `payment` goes out as `[]`.
  const codes = (submittedCodes(checkout) ?? []).map(Number)
  // Contact and store come from the first part, as a promotion has just one. A pickup sends these
  // and no address, a delivery sends the address id of the last preview.
  return {
    order_source: 3,
    offline: deliveryCode(checkout),
    goods_info: JSON.stringify(purchase),
    payment: JSON.stringify(codes),
    content: part?.content ?? '',
    is_baofu: data && baofuKind(codes, data),
    ...(part && comesForGoods(checkout)
      ? { address_name: part.offline_name, address_mobile: part.offline_mobile, shop_id: part.shop?.id }
      : { address_id: (data?.address || undefined)?.id }),
  }
}
