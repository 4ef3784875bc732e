import type { CheckoutGroup, CheckoutCoupon } from '@contract/records/checkout'
import { sameId } from '@/utils/sameId'
import type { ShopPart } from './checkout'

const DELIVERY_ONLY = 1
const PICKUP_ONLY = 2

interface MergeRules {
  /** Cash on delivery and exchanged cards go without coupons. */
  takesCoupons: boolean
  /** The server's nearest store gives way to the one that the buyer has chosen. */
  keepsStore: boolean
}

/** Brings the server's fresh parts together with what the buyer has entered for the same shops. */
export function mergeParts(fresh: CheckoutGroup[], shown: ShopPart[], { takesCoupons, keepsStore }: MergeRules): ShopPart[] {
  return fresh.map((part) => {
    const own = shown.find((other) => sameId(other.mch_id, part.mch_id))
    const nearest = part.shop_list?.findLast((store) => Number(store.is_default) === 1)
    return {
      ...own,
      ...part,
      source: 3,
      all_sum: part.goods_list.reduce((sum, line) => sum + Number(line.num), 0),
      offline: offlineOf(part, own),
      shop: (keepsStore && own?.shop) || part.shop || nearest || own?.shop,
      offline_name: own?.offline_name || part.offline_name,
      offline_mobile: own?.offline_mobile || part.offline_mobile,
      picker_coupon: (takesCoupons && appliedCoupon(part)) || '',
      choice_invoice_id: own?.invoice ? own.choice_invoice_id : part.choice_invoice_id,
    }
  })
}

function offlineOf({ send_type }: CheckoutGroup, own: ShopPart | undefined) {
  if (Number(send_type) === PICKUP_ONLY) return 1
  return Number(send_type) === DELIVERY_ONLY ? 0 : (own?.offline ?? 0)
}

/** The one that the server's prices include. */
export const appliedCoupon = ({ coupon_list }: CheckoutGroup): CheckoutCoupon | undefined =>
  coupon_list?.findLast((coupon) => Number(coupon.is_select) === 1)
