import type { Domain } from '../domains'
import { tradeGoods } from './tradeGoods'
import { tradeOrders } from './tradeOrders'

/** Merchants at work: their goods and what was ordered of them. */
export const merchantTrade: Domain = { routes: [...tradeGoods, ...tradeOrders] }
