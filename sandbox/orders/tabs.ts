import { OrderStatus, type OrderTab } from '../../contract/records/order'
import { awaitsPayment, isConfirmed, isRevoked, isShipped, type Order } from './order'

const { All, ToPay, ToShip, ToReceive, Completed, AfterSale } = OrderStatus

const rules: Record<number, (order: Order) => boolean> = {
  [All]: () => true,
  [ToPay]: awaitsPayment,
  [ToShip]: (order) => !awaitsPayment(order) && !isRevoked(order) && !isShipped(order),
  [ToReceive]: (order) => isShipped(order) && !isConfirmed(order),
  [Completed]: isConfirmed,
}

export const inTab = (status: number) => rules[status] ?? rules[All]

const names: [number, string][] = [
  [All, '全部'],
  [ToPay, '待付款'],
  [ToShip, '待发货'],
  [ToReceive, '待收货'],
  [Completed, '已完成'],
  [AfterSale, '售后'],
]

export const tabs: OrderTab[] = names.map(([status, name]) => ({ status, name }))
