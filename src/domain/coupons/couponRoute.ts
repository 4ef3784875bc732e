import type { UserCoupon } from '@contract/records/coupon'
import type { PacketCouponScope } from '@contract/records/teamPacket'
import { goodsLink } from '@/domain/goods/shownGoods'
import { buildLink, navigateTo, reLaunch } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { globalData } from '@/store/globalData'
import { isSet } from '@/utils/flags'
import { isSecondTap } from './takeCoupon'

/** What decides where a coupon can be spent; each kind of server record tells a part of it. */
export type CouponScope = Partial<
  Pick<
    UserCoupon,
    | 'user_coupon_id'
    | 'coupon_type_all'
    | 'mch_id'
    | 'appoint_type'
    | 'cat_id_list'
    | 'goods_id_list'
    | 'is_jump_goods_detail'
    | 'brand_id_list'
    | 'filter_goods_id_list'
    | 'department_id_list'
  >
>

/** Team packets tell their scope as text alone, and have no type: whatever is listed counts. */
export const packetCouponLink = ({ goods_id_list, cat_id_list, brand_id_list, filter_goods_id_list }: PacketCouponScope) =>
  buildLink('/pages/coupon/goods/goods', {
    goods_id: goods_id_list,
    cat_id: cat_id_list && JSON.stringify(String(cat_id_list).split(',')),
    mch_id: 0,
    brand_id: brand_id_list,
    filter_goods_ids: filter_goods_id_list,
  })

/** Where those who use the routing differ. */
export interface CouponRouting {
  /** A coupon that names no goods, categories or brands opens the category tab instead of everything it covers. */
  unlistedToCategories?: boolean
}

const TOP_UP = 2
const [CATEGORIES, GOODS, BRANDS, ALL_BUT, OTHER_GOODS] = [1, 2, 3, 7, 8]
const CATEGORY_TAB = '/pages/cat/cat'

const isForTopUps = ({ coupon_type_all }: CouponScope) => Number(coupon_type_all) === TOP_UP
const isForShop = ({ mch_id }: CouponScope) => Number(mch_id) > 0

const listText = (list?: UserCoupon['cat_id_list']) => {
  const ids = Object.values<number>(list ?? [])
  return ids.length ? JSON.stringify(ids) : 0
}

const isListed = ({ goods_id_list, cat_id_list, brand_id_list, filter_goods_id_list }: CouponScope) =>
  !!(goods_id_list || filter_goods_id_list || listText(cat_id_list) || listText(brand_id_list))

/** The page on which a coupon can be spent. */
export function couponLink(coupon: CouponScope, { unlistedToCategories }: CouponRouting = {}) {
  const { goods_id_list, mch_id = 0, appoint_type = null } = coupon
  if (isForTopUps(coupon)) return buildLink('/pages/telBill/index', { user_coupon_id: coupon.user_coupon_id })
  if (isForShop(coupon)) return '/pages/store/goods/goods'
  if (unlistedToCategories && !isListed(coupon)) return CATEGORY_TAB

  const type = Number(appoint_type)
  const only = (...types: number[]) => types.includes(type)
  if (only(GOODS, OTHER_GOODS) && goods_id_list && isSet(coupon.is_jump_goods_detail)) return goodsLink(goods_id_list)
  return buildLink('/pages/coupon/goods/goods', {
    goods_id: (only(GOODS, OTHER_GOODS) && goods_id_list) || 0,
    cat_id: only(CATEGORIES) ? listText(coupon.cat_id_list) : 0,
    brand_id: only(BRANDS) ? listText(coupon.brand_id_list) : 0,
    mch_id,
    appoint_type: String(appoint_type),
    department_id: coupon.department_id_list ?? '',
    filter_goods_ids: (only(ALL_BUT) && coupon.filter_goods_id_list) || 0,
  })
}

/** Takes the user to where he can spend a coupon. */
export async function goUse(coupon: CouponScope, routing?: CouponRouting) {
  if (isSecondTap()) return
  const link = couponLink(coupon, routing)
  // The shop's page asks for its shop here.
  if (isForShop(coupon) && !isForTopUps(coupon)) {
    setStorage('mch_id', coupon.mch_id)
    globalData.mch_id = coupon.mch_id!
  }
  await (link === CATEGORY_TAB ? reLaunch(link) : navigateTo(link))
}
