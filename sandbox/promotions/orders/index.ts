import { api } from '../../api'
import type { Domain } from '../../domains'
import { promotionPaying } from '../../orders/paying'

export const promotionOrders: Domain = {
  routes: [
    ...promotionPaying(api.miaosha, 'flash'),
    ...promotionPaying(api.group, 'group'),
    ...promotionPaying(api.bargain, 'bargain'),
  ],
}
