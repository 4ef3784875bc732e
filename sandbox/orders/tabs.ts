/*
 * Sorts orders into the tabs of the app's order list. `inTab` picks the rule for a status and
 * returns a filter for orders. `ToShip` and `Forming` split the same ready orders by whether their
 * kind still makes them wait, so no order is in both.
 */
import { OrderStatus, type OrderTab } from '../../contract/records/order'
import type { World } from '../world'
import { rulesOf } from './kinds'
import { awaitsPayment, isConfirmed, isRevoked, isShipped, type Order } from './order'

const { All, ToPay, ToShip, ToReceive, Completed, AfterSale, Forming } = OrderStatus

const isReady = (order: Order) => !awaitsPayment(order) && !isRevoked(order) && !isShipped(order)

/** Something has to happen before it can be shipped: its group has to fill. */
const waits = (order: Order, world: World) => !!rulesOf(order).mayShip?.(world, order)

const rules: Record<number, (order: Order, world: World) => boolean> = {
  [All]: () => true,
  [ToPay]: awaitsPayment,
  [ToShip]: (order, world) => isReady(order) && !waits(order, world),
  [ToReceive]: (order) => isShipped(order) && !isConfirmed(order),
  [Completed]: isConfirmed,
  [Forming]: (order, world) => isReady(order) && waits(order, world),
}

/**
 * A status without a rule, `AfterSale` among them, falls back on `All` and lets each order
 * through.
 */
export const inTab = (world: World, status: number) => (order: Order) => (rules[status] ?? rules[All])(order, world)

const names: [number, string][] = [
  [All, '全部'],
  [ToPay, '待付款'],
  [ToShip, '待发货'],
  [ToReceive, '待收货'],
  [Completed, '已完成'],
  [AfterSale, '售后'],
]

export const tabs: OrderTab[] = names.map(([status, name]) => ({ status, name }))
