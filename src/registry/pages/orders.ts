import type { PageEntry } from '@/platform/pages'

export const ordersPages: PageEntry[] = [
  { path: 'pages/expressDetail/expressDetail', ownHeader: true, pullDown: true },
  { path: 'pages/cart/cart', ownHeader: true, pullDown: true, tab: true, window: { scrollIndicator: 'none' } },
  { path: 'pages/cart/cartBack', ownHeader: true, pullDown: true, window: { scrollIndicator: 'none' } },
  { path: 'pages/cart/activity', ownHeader: true },
  { path: 'pages/order/order', ownHeader: true, pullDown: true },
  { path: 'pages/orderDetail/orderDetail', ownHeader: true, pullDown: true },
  { path: 'pages/orderRefundDetail/orderRefundDetail', ownHeader: true, pullDown: true },
  { path: 'pages/orderRefund/orderRefund', title: '售后' },
  { path: 'pages/invoice/invoice', title: '发票' },
  { path: 'pages/addInvoice/addInvoice', title: '发票' },
  { path: 'pages/alibaba/orderRefund/orderRefund', title: '退款' },
  { path: 'pages/confirmOrder/confirmOrder', ownHeader: true },
  { path: 'pages/checkRefundType/checkRefundType', title: '选择售后类型' },
  { path: 'promotion/new_features/prefecture/prefecture', title: '换购专区' },
  { path: 'pages/epidemicPolicy/epidemicPolicy', title: '疫情防控登记表' },
]
