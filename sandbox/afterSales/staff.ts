/*
 * Lets the staff answer after-sale requests through three acts and lists on the desk those that
 * wait for them. The desk sends a request's id along as text, and the act finds the request again
 * by it. The acts offered follow the same conditions that answerAfterSale and settleAfterSale
 * check, so a button pressed twice is refused there.
 */
import type { Hono } from 'hono'
import { act } from '../levers'
import { afterSales, type AfterSale } from '../orders/afterSales'
import { refuse } from '../serve'
import { users } from '../users/user'
import type { World } from '../world'
import { answerAfterSale, awaitsAnswer, isOnItsWayBack, settleAfterSale } from './life'

const named = (world: World, id: string) =>
  afterSales(world).find((one) => one.id === Number(id)) ?? refuse(`No after-sale request has the id ${id}`)

/**
 * Must not be empty: answerAfterSale takes an empty refusal for agreement.
 */
const REFUSAL = '商品不符合退换条件，如有疑问请联系客服'

/** What the shop's staff does about goods that buyers want to give back. */
export const afterSaleActs = [
  act('agree-after-sale', '同意', (world, { order_refund_id }) => answerAfterSale(world, named(world, order_refund_id))),
  act('refuse-after-sale', '拒绝', (world, { order_refund_id, reason }) =>
    answerAfterSale(world, named(world, order_refund_id), reason || REFUSAL),
  ),
  act('settle-after-sale', '收到退货', (world, { order_refund_id }) => settleAfterSale(world, named(world, order_refund_id))),
]

/**
 * Taken by position, so the order of afterSaleActs matters.
 */
const [agree, decline, settle] = afterSaleActs

function actsOn(one: AfterSale) {
  if (awaitsAnswer(one)) return [agree, decline]
  return isOnItsWayBack(one) ? [settle] : []
}

/** For the panel on the desk: what waits for the staff. */
export function afterSaleDesk(app: Hono, world: World) {
  app.get('/after-sales', (c) =>
    c.json(
      afterSales(world)
        .map((one) => ({
          fields: { order_refund_id: String(one.id) },
          subject: one.line.goods.family.name,
          detail: `${users(world).get(one.order.userId)?.nickname ?? ''} · ${one.reason}`,
          acts: actsOn(one).map(({ name, title }) => ({ name, title })),
        }))
        .filter(({ acts }) => acts.length),
    ),
  )
}
