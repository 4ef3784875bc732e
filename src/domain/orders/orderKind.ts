import type { OrderRecord, OrderTab } from '@contract/records/order'
import { OrderStatus } from '@contract/records/order'
import { createLoader, type Loader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { isSet } from '@/utils/flags'
import { orderActions, type ActionNames } from './allowedActions'

type ShopEndpoints = typeof apiTable.order

type Needed = 'list' | 'revoke' | 'revoke_price' | 'confirm' | 'get_qrcode' | 'express_detail' | 'pay_data' | 'order_is_pay'

/** Where one kind of order differs from the others. List, page, actions and parcels take it and are alike otherwise. */
export interface OrderKind {
  /** `user_order` names the tabs, where the server does. */
  endpoints: Pick<ShopEndpoints, Needed> & Partial<Pick<ShopEndpoints, 'user_order'>>
  detail: (query: () => object) => Loader<OrderRecord>
  tabs: OrderTab[]
  /** Sent along with every question for the list. */
  listFields?: object
  /** The `type` under which the server knows the parcels. */
  parcelType: (order_type?: number | string) => string | undefined
  /** A refused question for the parcels closes their page. */
  leavesWithoutParcels?: true
  /** What the rows of the list can offer, and what the order's own page has in its bar. */
  listActions: ActionNames
  pageActions: ActionNames
  /** Goods with gifts unfold these in the list; elsewhere they open their order, which tells of them. */
  unfoldsGifts?: true
  /** What a row calls goods that wait in a store; without it they count as still to be sent. */
  pickupText?: string
  /** In the list, a refund that was asked for leaves the order's state and stands beside the buttons. */
  tellsRefundsApart?: true
  /** Rows of the after-sale tab offer as much as the others. */
  actsOnRecords?: true
  pages: Record<'detail' | 'parcels' | 'review' | 'afterSale' | 'afterSaleRecord', string>
}

export const detailAt =
  (endpoint: ShopEndpoints['detail']): OrderKind['detail'] =>
  (query) =>
    createLoader({ ask: () => getData(endpoint, 'GET', query()) })

const { All, ToPay, ToShip, ToReceive, Completed, AfterSale } = OrderStatus

const { qrcode: _code, express: _parcels, afterSale: _records, ...pageActions } = orderActions

/** Orders of the shop and its partners. */
export const shopOrders: OrderKind = {
  endpoints: apiTable.order,
  detail: detailAt(apiTable.order.detail),
  tabs: [
    { status: All, name: '全部' },
    { status: ToPay, name: '待付款' },
    { status: ToShip, name: '待发货' },
    { status: ToReceive, name: '待收货' },
    { status: Completed, name: '已完成' },
    { status: AfterSale, name: '售后' },
  ],
  listFields: { is_add_wheel: 1 },
  // Prizes of the wheel are shipped apart.
  parcelType: (order_type) => (isSet(order_type) ? 'wheel' : 'mall'),
  listActions: orderActions,
  unfoldsGifts: true,
  pickupText: '待自提',
  // The others have places of their own on the page.
  pageActions,
  pages: {
    detail: '/pages/orderDetail/orderDetail',
    parcels: '/pages/expressDetail/expressDetail',
    review: '/pages/evaluate/evaluate',
    afterSale: '/pages/checkRefundType/checkRefundType',
    afterSaleRecord: '/pages/orderRefundDetail/orderRefundDetail',
  },
}
