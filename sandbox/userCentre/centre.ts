/*
 * Gathers everything the user centre page shows into one record. What belongs to the user, such as
 * money, counts and standing, is read from the other domains on each call, while menus, adverts
 * and entries come ready-made from `data`. `centreOf` puts the whole together and leaves the
 * user's own block to `centreUser` and the order badges to `orderCounts`.
 */
import type { CentreUser, UserCentre } from '../../contract/records/userCentre'
import { seenGoods } from '../browsing'
import { hasCollected } from '../collectibles'
import { openCoupons } from '../coupons/spending'
import { isDistributor } from '../distributors/standing'
import { favouriteGoods } from '../favourites'
import { purseOf } from '../funds/accounts'
import { fansOf, followedBy } from '../health/relations'
import { yuan } from '../money'
import { afterSales } from '../orders/afterSales'
import { ordersOf } from '../orders/book'
import { inTab } from '../orders/tabs'
import { promotion } from '../promoters/promoters'
import { promoterWallet } from '../promoters/wallet'
import type { UserCall } from '../serve'
import { shopSettings } from '../shop/data'
import { followedShops } from '../shops/followed'
import { shopOwnedBy } from '../shops/shops'
import { levels, membership } from '../users/levels'
import { userRecord } from '../users/userRecord'
import {
  adverts,
  channels,
  collection,
  employees,
  internalServices,
  marketing,
  menus,
  orderEntries,
  ownShop,
  promoterFunctions,
  walletEntries,
} from './data'
import { headerLight, levelBadge, memberCard } from './pictures'

/**
 * The `refund_status` of an after-sale that still counts towards the badge.
 */
const AFTER_SALE_OPEN = 0

function centreUser({ world, user, token }: UserCall): CentreUser {
  // The level serves as an index into `levels`, so each level that `membership` can give needs an
  // entry there.
  const { level } = membership(world, user.id)
  const { money, points, giftCard } = purseOf(world, user.id)
  // The common user record is spread first, so the fields below win where names coincide. Money
  // and gift card pass through `yuan`, while points go out as the plain number.
  return {
    ...userRecord(world, user, token),
    gender: user.sex,
    birthday: user.birthday,
    level,
    level_name: levels[level].name,
    level_img: levelBadge(level),
    integral: points,
    money: yuan(money),
    user_coupon_coun: openCoupons(world, user.id).length,
    gift_card_amount: yuan(giftCard),
    is_have_collection: hasCollected(world, user.id) ? 1 : 0,
  }
}

/** Completed orders wait for nothing, so they are not counted. */
function orderCounts({ world, user }: UserCall) {
  const orders = ordersOf(world, user.id)
  // `inTab` gives the filter for one tab. Tabs 0, 1 and 2 stand in the order of the labels in
  // `orderEntries`: to pay, to ship, to receive.
  const [status_0, status_1, status_2] = [0, 1, 2].map((tab) => orders.filter(inTab(world, tab)).length)
  // `afterSales` covers the whole world, hence the check of the user. After-sales are counted here
  // rather than orders, and only those of shop orders.
  const status_4 = afterSales(world).filter(
    ({ order, refund_status }) => order.kind === 'shop' && order.userId === user.id && refund_status === AFTER_SALE_OPEN,
  ).length
  // The keys must match those of `orderEntries`, which hold the icon and text for each badge.
  return { status_0, status_1, status_2, status_5: 0, status_4 }
}

export function centreOf(call: UserCall): UserCentre {
  const { world, user } = call
  // A falsy type means that the user is no promoter: `is_show_promotion` becomes 0 and the
  // promoter's wallet is not read.
  const { type: promoter_type } = promotion(world, user.id)
  // Most `is_` flags are fixed at 1, so those parts show for everybody; the promoter, distributor
  // and employee flags depend on the user. For the owner of a shop, `ownShop` moves to the front
  // of the menus. It is taken out of its old place by identity, so it has to be the same object as
  // in `menus`, and a new array is built because `menus` is shared by all users.
  return {
    user_info: centreUser(call),
    style: { top: 0 },
    user_top_bg: headerLight,
    is_user_level: 1,
    is_follow_fans: 1,
    user_attention_num: followedBy(world, user.id).length,
    fans_num: fansOf(world, user.id).length,
    is_creative_center: 1,
    is_health: 1,
    user_advertising_space: {
      user_center_bg: memberCard(membership(world, user.id).level),
      img_height: 64,
      list: [{ left: 186, top: 14, width: 54, height: 36, url: '/pages/plusMember/plusMember', open_type: 'navigate' }],
    },
    is_collection: 1,
    collection,
    pro_coll: favouriteGoods(world, user.id).size,
    attention_store: followedShops(world, user.id).size,
    search_record: seenGoods(world, user.id).length,
    setting: { is_order: 1 },
    orders: orderEntries,
    order_count: orderCounts(call),
    ad_space: { img_height: 92, list: adverts },
    is_show_promotion: promoter_type ? 1 : 0,
    is_distributor: isDistributor(world, user.id) ? 1 : 0,
    promoter_type,
    distributor_wallet: promoter_type ? promoterWallet(world, user.id) : undefined,
    distributor: promoterFunctions,
    wallet: { is_wallet: 1, is_marketing: 1, is_menu: 1 },
    wallets: walletEntries,
    marketing,
    menus: shopOwnedBy(world, user.id) ? [ownShop, ...menus.filter((entry) => entry !== ownShop)] : menus,
    jh_channel: channels,
    internal_service_list: internalServices,
    is_internal_service: 1,
    user_is_employee: employees.has(user.id) ? 1 : 0,
    copyright: { phone: shopSettings.store.contact_tel },
  }
}
