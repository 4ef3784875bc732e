/*
 * Switches a markup offer on or off and has the checkout priced again. Without a cart the choice
 * lives in `markUpData` and travels with the preview request. With a cart it is changed there
 * first, and the preview follows only if that worked.
 */
import type { CheckoutMarkup } from '@contract/records/checkout'
import { changeCart } from '@/domain/cart/changeCart'
import { addMarkup, markupText, removeMarkup } from '@/domain/cart/markupOffers'
import { answerToTap } from '@/domain/server/answerToTap'
import { hideLoading, showLoading } from '@/platform/loading'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import type { Checkout } from './checkout'
import { getconData } from './preview'

/** Takes an offer along with the order or leaves it. Orders from the cart keep the choice there. */
export async function handleMarkUpCheck(checkout: Checkout, offer: CheckoutMarkup) {
  const { data } = checkout
  if (!data) return
  if (!isSet(data.is_cart_submit)) {
    const former = checkout.markUpData
    // The comparison flips the tapped offer and keeps the rest. With A checked, a tap on B gives A
    // and B, and a tap on A leaves none.
    checkout.markUpData = markupText(
      data.markup_list
        .filter((other) => isSet(other.is_checked) !== (other.id === offer.id))
        .map((other) => ({ active_list: [other], mch_id: other.mch_id })),
    )
    await getconData(checkout)
    // The new choice had to be in place for the request. If `showControl` is not set afterwards,
    // the former one returns.
    if (!checkout.showControl) checkout.markUpData = former
    return
  }
  const { unpriced } = checkout
  checkout.unpriced = 'loadData'
  showLoading({ title: '加载中...', mask: true })
  const change = isSet(offer.is_checked) ? removeMarkup(offer.card_id ?? '', offer.mch_id) : addMarkup([offer], offer.mch_id)
  const reply = await answerToTap(changeCart(change))
  if (reply?.code === 0) return void (await getconData(checkout))
  hideLoading()
  // Without an answer the cart may have changed or not, so `unpriced` keeps 'loadData'. A plain
  // refusal changed nothing and restores the former value.
  if (!reply) return
  checkout.unpriced = unpriced
  void showToast({ title: reply.msg ?? '', duration: 1500 })
}
