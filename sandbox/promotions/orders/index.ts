/*
 * Routes the checkout of the three promotions. Group buys and flash sales run through the same
 * preview and submit, told apart by the sale function handed in; bargains bring their own pair.
 * Submits go through placeOnce because they create orders, while previews can be repeated freely.
 * Paying later and what follows an order are appended from their own lists.
 */
import { api } from '../../api'
import type { Domain } from '../../domain'
import { promotionPaying } from '../../orders/paying'
import { placeOnce } from '../../orders/placeOnce'
import { guarded } from '../../serve'
import { afterwards } from './afterwards'
import { previewBargain, submitBargain } from './bargainOrder'
import { flashSale } from './flashSale'
import { groupSale } from './groupSale'
import { previewPurchase, submitPurchase } from './purchases'

export const promotionOrders: Domain = {
  routes: [
    guarded(api.group.submit_preview, (call) => previewPurchase(call, groupSale)),
    guarded(api.group.submit, (call) => placeOnce(call, () => submitPurchase(call, groupSale))),
    ...promotionPaying(api.group, 'group'),

    guarded(api.miaosha.submit_preview, (call) => previewPurchase(call, flashSale)),
    guarded(api.miaosha.submit, (call) => placeOnce(call, () => submitPurchase(call, flashSale))),
    ...promotionPaying(api.miaosha, 'flash'),

    guarded(api.bargain.new_submit_preview, previewBargain),
    guarded(api.bargain.new_submit, (call) => placeOnce(call, () => submitBargain(call))),
    ...promotionPaying(api.bargain, 'bargain'),

    ...afterwards,
  ],
}
