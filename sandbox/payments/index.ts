/*
 * Gives payment apps two endpoints: one shows what a bill asks for, the other takes the outcome.
 * Both rely on the bills module to decide whether a bill can still be paid.
 */
import type { Domain } from '../domain'
import { yuan } from '../money'
import { findBill, isDue, payBill } from './bills'
import { aggregatePayments } from './channels'

/** Why nobody can pay that. */
const closed = (bill: ReturnType<typeof findBill>) => ({
  error: bill?.due() === undefined ? '订单已支付或已关闭，请勿重复付款' : '订单已变更或已关闭，请返回查看',
})

/** The side that payment apps see. */
export const payments: Domain = {
  routes: [],
  acts: [aggregatePayments],
  desk: (app, world) => {
    app.get('/payments', (c) => {
      const bill = findBill(world, c.req.query('orderInfo') ?? '')
      if (!bill || !isDue(bill)) return c.json(closed(bill), 409)
      return c.json({ amount: yuan(bill.amount), subject: bill.subject })
    })
    app.post('/payments/settle', async (c) => {
      const { orderInfo, result } = await c.req.json<{ orderInfo: string; result: 'paid' | 'cancelled' }>()
      // A cancellation leaves the bill alone and is answered with ok. So is a repeated report of a
      // paid bill, since payBill returns true for it.
      const isRefused = result === 'paid' && !payBill(world, orderInfo)
      return isRefused ? c.json(closed(findBill(world, orderInfo)), 409) : c.json({ ok: true })
    })
  },
}
