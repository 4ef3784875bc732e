/*
 * Builds one object that holds the addresses of the server's endpoints, in groups of keys. A
 * caller gives the server base; createBases turns it into two address makers, and each group
 * function uses them to prefix its own paths. What comes out at run time is plain strings; the
 * reply types sit beside them for the compiler. The build plugin in build/apiAddresses.ts calls
 * the same function and replaces uses in the app's code by the single addresses, so the names of
 * groups and keys are part of what that plugin looks up.
 */
import type { ShopSearch } from '../records/search'
import { createBases } from './endpoint.ts'
import { HuaWeiPermission } from './groups/HuaWeiPermission.ts'
import { O2O_goods } from './groups/O2O_goods.ts'
import { O2O_order } from './groups/O2O_order.ts'
import { activity } from './groups/activity.ts'
import { alibaba } from './groups/alibaba.ts'
import { antiepidemic } from './groups/antiepidemic.ts'
import { applive } from './groups/applive.ts'
import { ask_doctor } from './groups/ask_doctor.ts'
import { bargain } from './groups/bargain.ts'
import { binding } from './groups/binding.ts'
import { cart } from './groups/cart.ts'
import { cart_operation } from './groups/cart_operation.ts'
import { collection } from './groups/collection.ts'
import { coupon } from './groups/coupon.ts'
import { defaultGroup } from './groups/default.ts'
import { distribution } from './groups/distribution.ts'
import { doctor_visit } from './groups/doctor_visit.ts'
import { douYin } from './groups/douYin.ts'
import { equityTopUp } from './groups/equityTopUp.ts'
import { giftCard } from './groups/giftCard.ts'
import { group } from './groups/group.ts'
import { health } from './groups/health.ts'
import { healthSelf } from './groups/healthSelf.ts'
import { help_feedback } from './groups/help_feedback.ts'
import { integralmall } from './groups/integralmall.ts'
import { interest } from './groups/interest.ts'
import { invite } from './groups/invite.ts'
import { live } from './groups/live.ts'
import { lottery } from './groups/lottery.ts'
import { medicine } from './groups/medicine.ts'
import { message } from './groups/message.ts'
import { miaosha } from './groups/miaosha.ts'
import { national_distribution } from './groups/national_distribution.ts'
import { near_store } from './groups/near_store.ts'
import { o2o_public } from './groups/o2o_public.ts'
import { order } from './groups/order.ts'
import { packet } from './groups/packet.ts'
import { passport } from './groups/passport.ts'
import { pharmacist } from './groups/pharmacist.ts'
import { plant } from './groups/plant.ts'
import { platform } from './groups/platform.ts'
import { rebate } from './groups/rebate.ts'
import { recharge } from './groups/recharge.ts'
import { recommend } from './groups/recommend.ts'
import { share } from './groups/share.ts'
import { shop } from './groups/shop.ts'
import { special } from './groups/special.ts'
import { spring } from './groups/spring.ts'
import { statistics } from './groups/statistics.ts'
import { telPay } from './groups/telPay.ts'
import { user } from './groups/user.ts'
import { video } from './groups/video.ts'
import { video_class } from './groups/video_class.ts'
import { watch } from './groups/watch.ts'

/** Every endpoint of the server, named by group and key; each address carries the type of its reply. */
export function createApiTable(serverBase: string) {
  // No slash is added between the base and the path, so the base has to bring its own: '/shop/'
  // makes cart.list '/shop/api/cart/list', while '/shop' would make '/shopapi/cart/list'. Both
  // makers are closures that need no `this`, which lets the groups take them apart in their
  // parameters.
  const bases = createBases(serverBase)
  // Group names and keys must stay plain identifiers: the build plugin finds them with a pattern
  // of word characters and writes keys unquoted. For apiTable.cart.list it writes apiServerBase
  // plus the address; for apiTable.cart[name] it has no key to go by and writes out the whole cart
  // group. `default` takes its group from defaultGroup, as a reserved word cannot name a constant.
  // The last two entries are addresses themselves, which the plugin handles apart from groups.
  return {
    national_distribution: national_distribution(bases),
    distribution: distribution(bases),
    pharmacist: pharmacist(bases),
    activity: activity(bases),
    health: health(bases),
    antiepidemic: antiepidemic(bases),
    passport: passport(bases),
    binding: binding(bases),
    default: defaultGroup(bases),
    help_feedback: help_feedback(bases),
    spring: spring(bases),
    packet: packet(bases),
    user: user(bases),
    rebate: rebate(bases),
    cart: cart(bases),
    coupon: coupon(bases),
    order: order(bases),
    share: share(bases),
    shop: shop(bases),
    integralmall: integralmall(bases),
    recharge: recharge(bases),
    video: video(bases),
    live: live(bases),
    group: group(bases),
    miaosha: miaosha(bases),
    bargain: bargain(bases),
    alibaba: alibaba(bases),
    lottery: lottery(bases),
    applive: applive(bases),
    platform: platform(bases),
    cart_operation: cart_operation(bases),
    O2O_goods: O2O_goods(bases),
    O2O_order: O2O_order(bases),
    near_store: near_store(bases),
    o2o_public: o2o_public(bases),
    video_class: video_class(bases),
    ask_doctor: ask_doctor(bases),
    message: message(bases),
    statistics: statistics(bases),
    interest: interest(bases),
    douYin: douYin(bases),
    medicine: medicine(bases),
    plant: plant(bases),
    invite: invite(bases),
    special: special(bases),
    giftCard: giftCard(bases),
    doctor_visit: doctor_visit(bases),
    HuaWeiPermission: HuaWeiPermission(bases),
    telPay: telPay(bases),
    equityTopUp: equityTopUp(bases),
    collection: collection(bases),
    healthSelf: healthSelf(bases),
    recommend: recommend(bases),
    watch: watch(bases),
    customer_service: bases.api<null, { customer_service: string }>('pc/temp/customer-service'),
    shopsList: bases.client<ShopSearch>('mch/search'),
  }
}
