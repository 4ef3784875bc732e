/*
 * Describes the pages from the cart through checkout to delivery, refunds and invoices, as data
 * without any logic.
 */
import type { PageEntry } from '@/platform/pages'

/**
 * `pages/cart/cartBack` repeats the header, pull-down and window settings of the cart in
 * `firstPages`, but has no `tab`. Two paths end in `orderRefund/orderRefund` and differ in their
 * options: one sample passes an `id`, the other an order and its detail. Samples that hold JSON
 * have to stay valid JSON inside a query: the one for `confirmOrder` is a list with one shop,
 * `mch_id` 0, whose only goods are one piece of 1001.
 */
export const ordersPages: PageEntry[] = [
  { path: 'pages/expressDetail/expressDetail', ownHeader: true, pullDown: true, sample: '?order_id=4006' },
  { path: 'pages/cart/cartBack', ownHeader: true, pullDown: true, window: { scrollIndicator: 'none' } },
  { path: 'pages/cart/activity', ownHeader: true, ownOptions: ['goods_list'], sample: '?mch_id=0&type=1' },
  { path: 'pages/order/order', ownHeader: true, pullDown: true, ownOptions: ['success_id'], sample: '?status=0' },
  { path: 'pages/orderDetail/orderDetail', ownHeader: true, pullDown: true, ownOptions: ['phoneCoupon'], sample: '?order_id=4001' },
  { path: 'pages/orderRefundDetail/orderRefundDetail', ownHeader: true, pullDown: true, sample: '?id=4502' },
  { path: 'pages/orderRefund/orderRefund', title: '售后', sample: '?type=1&id=401301' },
  { path: 'pages/invoice/invoice', title: '发票', ownOptions: ['mch_list'], sample: '?index=0&mch_list=[{"mch_id":0,"goods_list":[{"goods_id":1001,"attr":[{"attr_group_id":1,"attr_group_name":"规格","attr_id":1,"attr_name":"1盒"}],"num":1}]}]' },
  { path: 'pages/addInvoice/addInvoice', title: '发票', sample: '?id=751' },
  { path: 'pages/alibaba/orderRefund/orderRefund', title: '退款', sample: '?type=1&order_id=4007&order_detail_id=400700' },
  { path: 'pages/confirmOrder/confirmOrder', ownHeader: true, ownOptions: ['mch_list'], sample: '?mch_list=[{"mch_id":0,"goods_list":[{"goods_id":1001,"attr":[{"attr_group_id":1,"attr_id":101,"attr_name":"10g×9袋"}],"num":1}]}]&vr_type=0&is_otc=0&confirm_title=提交订单' },
  { path: 'pages/checkRefundType/checkRefundType', title: '选择售后类型', sample: '?id=401301' },
  { path: 'promotion/new_features/prefecture/prefecture', title: '换购专区', ownOptions: ['price'], sample: '?mch_id=1&price=100' },
  { path: 'pages/epidemicPolicy/epidemicPolicy', title: '疫情防控登记表' },
]
