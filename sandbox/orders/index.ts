import { api } from '../api'
import { addGoods } from '../cart/adding'
import { stockOf } from '../catalogue/shelves'
import type { Domain } from '../domains'
import { pageOf } from '../paging'
import { plainIcon } from '../pictures/icons'
import { qrCode } from '../pictures/qrCode'
import { guarded, Refusal, refuse, serve, type UserCall } from '../serve'
import { afterSales, withdrawAfterSale } from './afterSales'
import { ordersOf, ownOrder } from './book'
import { confirm, revoke, takeBackRevocation } from './life'
import type { OrderLine } from './order'
import { orderRecord } from './orderRecord'
import { afterSaleRow, orderRow } from './orderRows'
import { parcelsOf } from './parcels'
import { paying } from './paying'
import { prescriptionDesk } from './prescriptions'
import { staff, staffDesk } from './staff'
import { inTab, tabs } from './tabs'
import { wheelChances } from './wheelChances'

const PAGE = 10
const AFTER_SALE = 4

const named = ({ world, user, query }: UserCall) => ownOrder(world, user.id, query.number('order_id'))

/** Puts a line into the cart as far as the shelves allow; answers with what speaks against it, if anything. */
function addAgain({ world, user }: UserCall, { goods, variant, num }: OrderLine): string {
  const attrIds = variant.attrs.map(({ attr_id }) => attr_id)
  try {
    addGoods(world, user, goods.id, attrIds, Math.min(num, stockOf(world, variant) || num))
    return ''
  } catch (error) {
    if (error instanceof Refusal) return error.message
    throw error
  }
}

function buyAgain(call: UserCall) {
  const { lines } = ownOrder(call.world, call.user.id, call.body.number('order_id'))
  const problems = lines.filter(({ isMarkup }) => !isMarkup).map((line) => addAgain(call, line))
  if (problems.every(Boolean)) refuse(problems[0])
}

export const orders: Domain = {
  routes: [
    ...paying,
    ...wheelChances,
    serve(api.order.user_order, () => ({ tabs })),
    guarded(api.order.list, ({ world, user, query }) => {
      const status = query.number('status', -1)
      const only = query.number('order_id')
      const isWanted = ({ id }: { id: number }) => !only || id === only
      if (status === AFTER_SALE) {
        const own = afterSales(world).filter(({ order }) => order.userId === user.id && isWanted(order))
        const { list, page_count } = pageOf(own, query, PAGE)
        return { list: list.map((one) => afterSaleRow(world, one)), page_count }
      }
      const { list, page_count } = pageOf(ordersOf(world, user.id).filter(isWanted).filter(inTab(status)), query, PAGE)
      return { list: list.map((order) => orderRow(world, order)), page_count }
    }),
    guarded(api.order.detail, (call) => orderRecord(call.world, named(call))),
    guarded(api.order.express_detail, ({ world, user, query, now }) =>
      parcelsOf(ownOrder(world, user.id, query.number('order_id'), 'any'), now),
    ),
    guarded(api.order.get_qrcode, ({ world, user, query }) => {
      const order = ordersOf(world, user.id).find(({ no }) => no === query.text('order_no'))
      return order ? { url: qrCode(`jihe:order:${order.no}`) } : refuse('订单不存在')
    }),
    guarded(api.order.revoke, (call) => revoke(call.world, named(call))),
    guarded(api.order.revoke_price, (call) => takeBackRevocation(named(call))),
    guarded(api.order.confirm, (call) => confirm(call.world, named(call))),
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
