import { AfterSaleType } from '../../contract/records/afterSale'
import { api } from '../api'
import type { Domain } from '../domains'
import { afterSales } from '../orders/afterSales'
import { guarded, refuse, whole, type UserCall } from '../serve'
import { accepted, askForAfterSale, photosIn, sendBack } from './life'
import { lineForAfterSale, refundedGoods, shopOf, worthOf } from './lines'
import { afterSaleRecord } from './record'
import { afterSaleActs, afterSaleDesk } from './staff'
import { supplierRefunds } from './suppliers'

const types: number[] = [AfterSaleType.Return, AfterSaleType.Exchange]

const ownAfterSale = ({ world, user }: UserCall, id: number) =>
  afterSales(world).find((one) => one.id === id && one.order.userId === user.id) ?? refuse('售后申请不存在')

export const afterSale: Domain = {
  routes: [
    ...supplierRefunds,
    guarded(api.order.refund_preview, ({ world, user, query }) => {
      const bought = lineForAfterSale(world, user.id, query.number('order_detail_id'))
      return { ...shopOf(bought.order), ...refundedGoods(bought) }
    }),
    guarded(api.order.refund, ({ world, user, body }) => {
      const bought = lineForAfterSale(world, user.id, body.number('order_detail_id'))
      const refund_type = body.number('type')
      if (!types.includes(refund_type)) refuse('请选择售后类型')
      const isReturn = refund_type === AfterSaleType.Return
      askForAfterSale(world, bought, {
        refund_type,
        amount: isReturn ? Math.round(body.number('refund_price') * 100) : worthOf(bought),
        reason: body.text('desc'),
        photos: photosIn(body),
      })
      return accepted()
    }),
    guarded(api.order.refund_detail, (call) => afterSaleRecord(ownAfterSale(call, call.query.number('order_refund_id')))),
    guarded(api.order.refund_send, (call) => {
      const { body } = call
      const parcel = { express: body.text('user_send_express'), no: body.text('user_send_express_no') }
      sendBack(ownAfterSale(call, body.number('order_refund_id')), parcel)
      return whole({ code: 0, msg: '提交成功', data: null })
    }),
  ],
  acts: afterSaleActs,
  desk: afterSaleDesk,
}
