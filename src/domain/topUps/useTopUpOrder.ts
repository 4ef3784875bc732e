import { shopOrders } from '@/domain/orders/orderKind'
import { useOrderActions } from '@/domain/orders/useOrderActions'
import { useOrderDetail } from '@/domain/orders/useOrderDetail'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'

/** The top-up that the page's link names, and what can be done with it. */
export function useTopUpOrder() {
  const detail = useOrderDetail(shopOrders, { hasParcels: false })
  const actions = useOrderActions(shopOrders, { reload: detail.load, acceptedCodes: ['0'] })
  const { order_id } = detail

  return {
    detail,
    actions,
    revokeOrder: () =>
      actions.changes.change('确定取消该订单吗？', () => getData(apiTable.order.revoke, 'GET', { order_id }), detail.load),
  }
}
