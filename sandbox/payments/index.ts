import type { Domain } from '../domain'
import { yuan } from '../money'
import { findBill, payBill } from './bills'
import { aggregatePayments } from './channels'

const CLOSED = { error: '订单已支付或已关闭，请勿重复付款' }

/** The side that payment apps see. */
export const payments: Domain = {
  routes: [],
  acts: [aggregatePayments],
  desk: (app, world) => {
    app.get('/payments', (c) => {
      const bill = findBill(world, c.req.query('orderInfo') ?? '')
      if (!bill?.isDue()) return c.json(CLOSED, 409)
      return c.json({ amount: yuan(bill.amount), subject: bill.subject })
    })
    app.post('/payments/settle', async (c) => {
      const { orderInfo, result } = await c.req.json<{ orderInfo: string; result: 'paid' | 'cancelled' }>()
      return result === 'paid' && !payBill(world, orderInfo) ? c.json(CLOSED, 409) : c.json({ ok: true })
    })
  },
}
