/*
 * Gives an order card its link and its status text, both by plain lookup.
 */
import type { OrderCard } from '@contract/records/pharmacistChat'
import { buildLink } from '@/platform/pages'

const BARGAIN = 2

/** Where the order of a card is shown; the table it stands in decides. */
export function orderCardLink({ from_table, type, id, order_num }: OrderCard): string | undefined {
  const page = (path: string) => buildLink(path, { order_id: id })
  if (from_table === 'order') {
    return page(Number(type) === BARGAIN ? '/promotion/bargain/orderDetail/orderDetail' : '/pages/orderDetail/orderDetail')
  }
  if (from_table === 'ms_order') return page('/promotion/miaosha/orderDetail/orderDetail')
  if (from_table === 'pt_order') return page('/promotion/pt/orderDetail/orderDetail')
  // Here the page takes the order number as `id`, not the card's own id; an unknown table gives no
  // link.
  return from_table === 'integral_order' ? buildLink('/pages/integral-mall/order-detail/order-detail', { id: order_num }) : undefined
}

const statusTexts: Record<number, string> = { 0: '待付款', 1: '待发货', 2: '待收货', 4: '售后' }
/**
 * Status "2" and 2 both give 待收货, while 3 is not listed and gives an empty text.
 */
export const orderStatusText = (status: number | string) => statusTexts[Number(status)] ?? ''
