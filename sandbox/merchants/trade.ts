import type { Domain } from '../domain'
import { tradeFunds } from './tradeFunds'
import { tradeGoods } from './tradeGoods'
import { tradeOrders } from './tradeOrders'

/** Merchants at work: their goods, what was ordered of them and what it brought. */
export const merchantTrade: Domain = { routes: [...tradeGoods, ...tradeOrders, ...tradeFunds] }
