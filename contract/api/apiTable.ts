import type { ShopSearch } from '../records/search'
import { createBases } from './endpoint'
import { HuaWeiPermission } from './groups/HuaWeiPermission'
import { O2O_goods } from './groups/O2O_goods'
import { O2O_order } from './groups/O2O_order'
import { activity } from './groups/activity'
import { alibaba } from './groups/alibaba'
import { antiepidemic } from './groups/antiepidemic'
import { applive } from './groups/applive'
import { ask_doctor } from './groups/ask_doctor'
import { bargain } from './groups/bargain'
import { binding } from './groups/binding'
import { cart } from './groups/cart'
import { cart_operation } from './groups/cart_operation'
import { collection } from './groups/collection'
import { coupon } from './groups/coupon'
import { defaultGroup } from './groups/default'
import { distribution } from './groups/distribution'
import { doctor_visit } from './groups/doctor_visit'
import { douYin } from './groups/douYin'
import { equityTopUp } from './groups/equityTopUp'
import { giftCard } from './groups/giftCard'
import { group } from './groups/group'
import { health } from './groups/health'
import { healthSelf } from './groups/healthSelf'
import { help_feedback } from './groups/help_feedback'
import { integralmall } from './groups/integralmall'
import { interest } from './groups/interest'
import { invite } from './groups/invite'
import { live } from './groups/live'
import { lottery } from './groups/lottery'
import { medicine } from './groups/medicine'
import { message } from './groups/message'
import { miaosha } from './groups/miaosha'
import { national_distribution } from './groups/national_distribution'
import { near_store } from './groups/near_store'
import { o2o_public } from './groups/o2o_public'
import { order } from './groups/order'
import { packet } from './groups/packet'
import { passport } from './groups/passport'
import { pharmacist } from './groups/pharmacist'
import { plant } from './groups/plant'
import { platform } from './groups/platform'
import { rebate } from './groups/rebate'
import { recharge } from './groups/recharge'
import { recommend } from './groups/recommend'
import { share } from './groups/share'
import { shop } from './groups/shop'
import { special } from './groups/special'
import { spring } from './groups/spring'
import { statistics } from './groups/statistics'
import { telPay } from './groups/telPay'
import { user } from './groups/user'
import { video } from './groups/video'
import { video_class } from './groups/video_class'
import { watch } from './groups/watch'

/** Every endpoint of the server, named by group and key; each address carries the type of its reply. */
export function createApiTable(serverBase: string) {
  const bases = createBases(serverBase)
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

export type ApiTable = ReturnType<typeof createApiTable>
