import type { OrderTab } from '@contract/records/order'
import { OrderStatus } from '@contract/records/order'
import { apiTable } from '@/domain/server/apiTable'
import { isSet } from '@/utils/flags'

type ShopEndpoints = typeof apiTable.order

type Needed =
  | 'list'
  | 'detail'
  | 'revoke'
  | 'revoke_price'
  | 'confirm'
  | 'get_qrcode'
  | 'express_detail'
  | 'pay_data'
  | 'order_is_pay'

/** Where one kind of order differs from the others. List, page, actions and parcels take it and are alike otherwise. */
export interface OrderKind {
  /** `user_order` names the tabs, where the server does. */
  endpoints: Pick<ShopEndpoints, Needed> & Partial<Pick<ShopEndpoints, 'user_order'>>
  tabs: OrderTab[]
  /** Sent along with every question for the list. */
  listFields?: object
  /** The `type` under which the server knows the parcels. */
  parcelType: (order_type?: number | string) => string
  pages: Record<'detail' | 'parcels' | 'review' | 'afterSale', string>
}

const { All, ToPay, ToShip, ToReceive, Completed, AfterSale } = OrderStatus

/** Orders of the shop and its partners. */
export const shopOrders: OrderKind = {
  endpoints: apiTable.order,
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
  pages: {
    detail: '/pages/orderDetail/orderDetail',
    parcels: '/pages/expressDetail/expressDetail',
    review: '/pages/evaluate/evaluate',
    afterSale: '/pages/checkRefundType/checkRefundType',
  },
}
