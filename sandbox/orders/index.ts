/*
 * Gathers the routes for regular orders, from paying to after-sales, and adds the staff's acts and
 * desks. Most routes only find the user's own order and hand it on. Buying again is worked out
 * here: each line is tried in the cart separately, and its refusal is collected as text, so one
 * failing line does not stop the others.
 */
import { api } from '../api'
import { addGoods } from '../cart/adding'
import { stockOf } from '../catalogue/shelves'
import type { Domain } from '../domain'
import { plainIcon } from '../pictures/icons'
import { guarded, Refusal, refuse, serve, type UserCall } from '../serve'
import { withdrawAfterSale } from './afterSales'
import { ownOrder } from './book'
import { following } from './following'
import { orderList } from './list'
import type { OrderLine } from './order'
import { orderRecord } from './orderRecord'
import { paying } from './paying'
import { prescriptionDesk } from './prescriptions'
import { staff, staffDesk } from './staff'
import { tabs } from './tabs'
import { wheelChances } from './wheelChances'

/** Puts a line into the cart as far as the shelves allow; answers with what speaks against it, if anything. */
function addAgain({ world, user }: UserCall, { goods, variant, num }: OrderLine): string {
  const attrIds = variant.attrs.map(({ attr_id }) => attr_id)
  try {
    // Asks for no more than is in stock: 3 wanted with 2 left gives 2. With 0 in stock the wanted
    // number is passed on unchanged, so the cart is not asked for zero pieces.
    addGoods(world, user, goods.id, attrIds, Math.min(num, stockOf(world, variant) || num))
    return ''
  } catch (error) {
    // Only a refusal becomes an answer; any other error is passed on, so that real failures are
    // not mistaken for sold-out goods.
    if (error instanceof Refusal) return error.message
    throw error
  }
}

function buyAgain(call: UserCall) {
  const { lines } = ownOrder(call.world, call.user.id, call.body.number('order_id'))
  // Markup lines are left out, as they were had at an offer's price that depends on the rest of a
  // cart.
  const problems = lines.filter(({ isMarkup }) => !isMarkup).map((line) => addAgain(call, line))
  // An empty text means that the line went in. One such line is enough for success: ['', 'x']
  // passes without a word, while ['x', 'y'] is refused with 'x'.
  if (problems.every(Boolean)) refuse(problems[0])
}

export const orders: Domain = {
  routes: [
    ...paying,
    ...wheelChances,
    serve(api.order.user_order, () => ({ tabs })),
    orderList(api.order.list, 'shop'),
    guarded(api.order.detail, (call) =>
      orderRecord(call, ownOrder(call.world, call.user.id, call.query.number('order_id'))),
    ),
    ...following(api.order, 'shop'),
    guarded(api.order.revoke_refund, ({ world, user, query }) =>
      withdrawAfterSale(world, user.id, query.number('order_refund_id')),
    ),
    guarded(api.cart.again_add_card, buyAgain),
    serve(api.default.order_detail, () => ({
      url: 'qiyu://chat?qiyu_id=0&qiyu_group_id=1',
      icon: plainIcon('chat'),
      copywriting: '咨询',
    })),
  ],
  acts: staff,
  desk(app, world) {
    prescriptionDesk(app, world)
    staffDesk(app, world)
  },
}
