import type { PhoneChargeCoupon } from '@contract/records/payment'
import type { PhoneOffer, RechargeItem, RechargeLists, TopUpCoupon } from '@contract/records/topUps'
import { topUpPrice } from '@contract/wire/topUpPrice'
import { isSet } from '@/utils/flags'

/** The tabs in their order, with the list that each shows. */
export const topUpKinds = [
  { key: 0, name: '话费慢充', list: '2' },
  { key: 1, name: '话费快充', list: '1' },
] as const

/** Without zeros that say nothing, such as 10.5 or 30. */
export const shortAmount = (amount: number | string) => String(Number(amount))

export const hasOffer = ({ discount_price }: PhoneOffer) => Number(discount_price) > 0

export const offerText = ({ discount, discount_price }: PhoneOffer) =>
  Number(discount) === 2 ? `${shortAmount(discount_price)}折` : `立减${shortAmount(discount_price)}元`

export const specialPrice = (item: PhoneOffer) => shortAmount(topUpPrice(item).offered / 100)

const tabOf = (list: string) => topUpKinds.findIndex((kind) => kind.list === list)

/** The first amount for which the coupon of the page's link is good. */
export function firstUsable(lists: RechargeLists) {
  for (const list of ['1', '2'] as const) {
    const place = (lists[list] ?? []).findIndex((item) => isSet(item.is_use_coupon))
    if (place >= 0) return { tab: tabOf(list), place }
  }
}

/** The cheapest amount for which a coupon that the user was just given is good. */
export function cheapestFor({ recharge_type, min_price }: PhoneChargeCoupon, lists: RechargeLists) {
  const list = isSet(recharge_type) ? '1' : '2'
  const amounts = lists[list] ?? []
  const good = amounts.filter(({ price }) => Number(price) >= Number(min_price))
  const cheapest = good.reduce<RechargeItem | undefined>(
    (best, item) => (best && Number(best.price) <= Number(item.price) ? best : item),
    undefined,
  )
  return cheapest && { tab: tabOf(list), place: amounts.indexOf(cheapest) }
}

const kindNames: Record<number, string> = { 0: '全部', 1: '快充可用' }

export const couponRule = ({ min_price, recharge_type }: TopUpCoupon) =>
  `充值满${shortAmount(min_price)}元可用（${kindNames[Number(recharge_type)] ?? '慢充可用'}）`
