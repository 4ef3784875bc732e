import type { MyShop } from '../../contract/records/merchant'
import { dayOf } from '../days'
import { yuan } from '../money'
import { awaitsPayment } from '../orders/order'
import { refuse, type UserCall } from '../serve'
import type { Shop } from '../shops/data'
import { shopOwnedBy } from '../shops/shops'
import { visitorsOf } from '../shops/visits'
import type { World } from '../world'
import { soldDuring, turnoverOf } from './sold'

const management = 'https://mch.jihe.example/login'

/** For everything that only a merchant may do; it touches his own shop alone. */
export const ownShop = ({ world, user }: Pick<UserCall, 'world' | 'user'>): Shop =>
  shopOwnedBy(world, user.id) ?? refuse('您还没有开通店铺')

/** A supplier has no shop of his own, and so no figures. */
export function myShop(world: World, shop?: Shop): MyShop {
  const today = dayOf(world.now())
  const orders = shop ? soldDuring(world, shop.id, today) : []
  return {
    today_order_price: yuan(turnoverOf(orders)),
    today_visit_count: shop ? visitorsOf(world, shop.id, today) : 0,
    today_order_count: orders.length,
    today_order_pay_count: orders.filter(awaitsPayment).length,
    mch: { name: shop?.name ?? '', logo: shop?.logo ?? '' },
    pc_url: management,
  }
}
