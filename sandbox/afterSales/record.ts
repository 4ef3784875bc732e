/*
 * Flattens one after-sale into the record that the buyer reads. The warehouse address appears once
 * the staff has agreed, and parcels not sent yet or a refusal not given become empty strings
 * instead of missing fields.
 */
import { AfterSaleStatus, AfterSaleType, type AfterSaleRecord } from '../../contract/records/afterSale'
import { yuan } from '../money'
import { progressOf, type AfterSale } from '../orders/afterSales'
import { isPromotion } from '../orders/order'
import { couriers, warehouse } from './data'
import { plainGoods } from './lines'

const nowhere = { re_name: '', re_mobile: '', re_address: '' }

export function afterSaleRecord(one: AfterSale): AfterSaleRecord {
  // An exchange from a promotion's order shows no price at all; other exchanges still show the
  // amount asked for.
  const isExchange = one.refund_type === AfterSaleType.Exchange
  const { id, order, line, amount, reason, photos, refusal = '', back, exchange, is_agree, refund_status } = one
  return {
    ...progressOf(one),
    ...plainGoods(line),
    ...(is_agree && refund_status !== AfterSaleStatus.Refused ? warehouse : nowhere),
    order_refund_id: id,
    refund_price: isPromotion(order) && isExchange ? '' : yuan(amount),
    refund_desc: reason,
    refund_pic_list: photos,
    refuse_desc: refusal,
    express_list: couriers.map((name) => ({ name })),
    user_send_express: back?.express ?? '',
    user_send_express_no: back?.no ?? '',
    return_express: exchange?.express ?? '',
    return_express_no: exchange?.no ?? '',
  }
}
