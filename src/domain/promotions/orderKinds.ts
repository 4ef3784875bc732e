/*
 * Holds, for each kind of promotion, what an OrderKind asks for: endpoints, the reader of the
 * detail, tabs, wordings and pages. Tabs, wordings and paths are built once and then shared or
 * extended by kind. Flash sales and group buys pass their detail through a reader of their own,
 * while bargains rely on detailAt.
 */
import { OrderStatus, type OrderRecord, type OrderTab } from '@contract/records/order'
import { createLoader } from '@/domain/loading/loader'
import type { ActionNames } from '@/domain/orders/allowedActions'
import { detailAt, type OrderKind } from '@/domain/orders/orderKind'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { readGroupOrder } from './groupOrder'
import type { PromotionKind } from './kinds'

const miaosha = apiTable.miaosha
const group = apiTable.group
const bargain = apiTable.bargain
const { All, ToPay, ToShip, ToReceive, AfterSale, Forming } = OrderStatus

/**
 * Shared by the three kinds. Group buys add a tab after 待付款 with toSpliced, which returns a copy
 * and leaves this array as it is.
 */
const tabs: OrderTab[] = [
  { status: All, name: '全部' },
  { status: ToPay, name: '待付款' },
  { status: ToShip, name: '待发货' },
  { status: ToReceive, name: '待收货' },
  { status: AfterSale, name: '售后' },
]

/**
 * Folder and page bear the same name: for 'pt' the detail is
 * /promotion/pt/orderDetail/orderDetail.
 */
const pagesOf = (kind: PromotionKind): OrderKind['pages'] => {
  const page = (name: string) => `/promotion/${kind}/${name}/${name}`
  return {
    detail: page('orderDetail'),
    parcels: page('expressDetail'),
    review: page('evaluate'),
    afterSale: page('checkRefundType'),
    afterSaleRecord: page('orderRefundDetail'),
  }
}

const listActions: ActionNames = {
  cancelRefund: '取消退款',
  refund: '退款',
  cancel: '取消订单',
  qrcode: '核销码',
  express: '物流',
  review: '评价',
  confirm: '确认收货',
  pay: '付款',
}

const { cancel, confirm, pay } = listActions
const pageActions: ActionNames = { refund: '申请退款', cancel, confirm, pay }
const returnAll = '申请售后'
const invite = { invite: '邀请参团' }

/** A flash sale's goods are returned as one, which the first of them tells. */
const withReturn = (order: OrderRecord): OrderRecord => {
  // With an empty goods_list the default {} makes both fields undefined instead of throwing.
  // Either way they replace what the order itself held.
  const [{ order_refund_enable, is_order_refund } = {}] = order.goods_list
  return { ...order, order_refund_enable, is_order_refund }
}

/** The orders of promotions, which live on like those of the shop. */
export const promotionOrders: Record<PromotionKind, OrderKind> = {
  miaosha: {
    endpoints: { ...miaosha, list: miaosha.order_list },
    // `query` is called inside `ask`, so each load sends its values of that moment and not those
    // from when the loader was made.
    detail: (query) =>
      createLoader({ ask: () => getData(miaosha.order_details, 'GET', query()), read: ({ data }) => withReturn(data) }),
    tabs,
    parcelType: () => undefined,
    listActions,
    pageActions: { ...pageActions, returnAll },
    tellsRefundsApart: true,
    pages: pagesOf('miaosha'),
  },
  pt: {
    endpoints: group,
    // The loader's record is already converted, with the status as text and flags of 0 or 1, so
    // the group buy's own codes must not be compared with it.
    detail: (query) =>
      createLoader({ ask: () => getData(group.detail, 'GET', query()), read: ({ data }) => readGroupOrder(data) }),
    tabs: tabs.toSpliced(2, 0, { status: Forming, name: '拼团中' }),
    parcelType: () => undefined,
    listActions: { ...listActions, ...invite },
    pageActions: { ...pageActions, returnAll, ...invite },
    tellsRefundsApart: true,
    pages: pagesOf('pt'),
  },
  bargain: {
    endpoints: { ...bargain, list: bargain.order_list },
    detail: detailAt(bargain.detail),
    tabs,
    parcelType: () => 'mall',
    leavesWithoutParcels: true,
    listActions: { ...listActions, drop: '取消', afterSale: '售后详情' },
    pageActions,
    actsOnRecords: true,
    tellsRefundsApart: true,
    pages: pagesOf('bargain'),
  },
}
