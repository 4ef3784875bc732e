/*
 * Serves the desk's panel with orders and with what the shop's staff can do to them. `staff` holds
 * the acts; a row offers those whose names `staffActs` picks for its order, and whatever the
 * order's kind adds. An act gets its fields as text, finds the order or the buyer's last preview,
 * and hands the change to the module that keeps the state. The routes here only read.
 */
import type { Hono } from 'hono'
import { setStock } from '../catalogue/shelves'
import { setEpidemicRule, type EpidemicRule } from '../checkout/epidemicRule'
import { lastPreview } from '../checkout/preview'
import { endCoupons } from '../coupons/spending'
import { act, switchFor } from '../levers'
import { aggregatePayments, isAggregated } from '../payments/channels'
import { endReductions, runningReductions } from '../pricing/reductions'
import { bargainsAtDesk } from '../promotions/bargains/friends'
import { refuse } from '../serve'
import { users } from '../users/user'
import type { World } from '../world'
import { orderBook } from './book'
import { rulesOf } from './kinds'
import { answerRevocation, ship, shippingObstacle } from './life'
import { subjectOf, type Order } from './order'
import { stateText } from './orderFlags'
import { isWheelTurning, turnWheel } from './wheelChances'

/** Of the orders that nothing can be done with. */
const SHOWN = 8

/**
 * The id arrives as text but the book is keyed by number, hence the conversion; an unknown id ends
 * in `refuse`.
 */
const orderNamed = (world: World, id: string) => orderBook(world).get(Number(id)) ?? refuse(`No order has the id ${id}`)

const wheelForAll = act('turn-wheel', '付款后有抽奖机会', (world, { on }) => turnWheel(world, on === '1'))

/** What the shop's staff does with orders, and what happens to goods that somebody is about to order. */
export const staff = [
  act('ship-order', '发货', (world, { order_id }) => ship(world, orderNamed(world, order_id))),
  act('agree-refund', '同意', (world, { order_id }) => answerRevocation(world, orderNamed(world, order_id), true)),
  act('refuse-refund', '拒绝', (world, { order_id }) => answerRevocation(world, orderNamed(world, order_id), false)),
  wheelForAll,
  act('sell-out', '结算中的商品售罄', (world, { user_id }) => {
    // The goods are those of the buyer's last preview, and each variant goes down to 0, not just
    // by the number he wants.
    for (const { variant } of lastPreview(world, Number(user_id)).articles) setStock(world, variant, 0)
  }),
  act('end-offers', '结算中的优惠失效', (world, { user_id }) => {
    endCoupons(world, Number(user_id))
    // The ids are gathered from all the previewed articles before any reduction ends. One that
    // covers two articles stands in the list twice.
    const running = lastPreview(world, Number(user_id)).articles.flatMap((article) => runningReductions(world, article))
    endReductions(world, running.map(({ full_id }) => full_id))
  }),
  act('epidemic-rule', '防疫购药要求', (world, { rule }) => setEpidemicRule(world, rule as EpidemicRule)),
]

/** What the staff may do with an order as it stands. */
function staffActs(world: World, order: Order) {
  // A buyer's request has to be answered first, so such an order does not offer shipping, even
  // where nothing else stands in its way.
  if (order.revocation === 'asked') return ['agree-refund', 'refuse-refund']
  return shippingObstacle(world, order) ? [] : ['ship-order']
}

function actsOn(world: World, order: Order) {
  const names = staffActs(world, order)
  return [...staff.filter(({ name }) => names.includes(name)), ...(rulesOf(order).deskActs?.(world, order) ?? [])]
}

const rowFor = (world: World, order: Order) => ({
  id: order.id,
  buyer: users(world).get(order.userId)?.nickname ?? '',
  goods: subjectOf([order]),
  state: stateText(world, order),
  acts: actsOn(world, order),
})

/** First the buyers who wait for an answer, then whatever else can be done, each newest first. */
function deskRows(world: World) {
  // Sorting once is enough, since `filter` keeps the order within each group below.
  const orders = [...orderBook(world).values()].sort((one, other) => other.placedAt - one.placedAt)
  const rowsOf = (some: Order[]) => some.map((order) => rowFor(world, order))
  const asked = rowsOf(orders.filter(({ revocation }) => revocation === 'asked'))
  const others = rowsOf(orders.filter(({ revocation }) => revocation !== 'asked'))
  // The cut applies to the last group alone: 2 requests, 3 orders to ship and 20 idle ones make 2
  // + 3 + 8 rows, plus the bargains. So an order that still has an act cannot fall off the panel.
  return [
    ...asked,
    ...bargainsAtDesk(world),
    ...others.filter(({ acts }) => acts.length),
    ...others.filter(({ acts }) => !acts.length).slice(0, SHOWN),
  ]
}

/** For the panel on the desk. */
export function staffDesk(app: Hono, world: World) {
  app.get('/orders', (c) =>
    c.json(deskRows(world).map(({ acts, ...row }) => ({ ...row, acts: acts.map(({ name, title }) => ({ name, title })) }))),
  )
  app.get('/switches', (c) =>
    c.json([switchFor(aggregatePayments, isAggregated(world)), switchFor(wheelForAll, isWheelTurning(world))]),
  )
}
