import { api } from '../../api'
import { once } from '../../checkout/submit'
import type { Domain } from '../../domains'
import { orderList } from '../../orders/list'
import { promotionPaying } from '../../orders/paying'
import { guarded } from '../../serve'
import { previewBargain, submitBargain } from './bargainOrder'
import { flashSale } from './flashSale'
import { groupSale } from './groupSale'
import { previewPurchase, submitPurchase } from './purchases'

export const promotionOrders: Domain = {
  routes: [
    guarded(api.group.submit_preview, (call) => previewPurchase(call, groupSale)),
    guarded(api.group.submit, (call) => once(call, () => submitPurchase(call, groupSale))),
    orderList(api.group.list, 'group'),
    ...promotionPaying(api.group, 'group'),

    guarded(api.miaosha.submit_preview, (call) => previewPurchase(call, flashSale)),
    guarded(api.miaosha.submit, (call) => once(call, () => submitPurchase(call, flashSale))),
    orderList(api.miaosha.order_list, 'flash'),
    ...promotionPaying(api.miaosha, 'flash'),

    guarded(api.bargain.new_submit_preview, previewBargain),
    guarded(api.bargain.new_submit, (call) => once(call, () => submitBargain(call))),
    orderList(api.bargain.order_list, 'bargain'),
    ...promotionPaying(api.bargain, 'bargain'),
  ],
}
