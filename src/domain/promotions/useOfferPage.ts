/*
 * Loads the goods of one promotion and, once they have arrived, what else the page shows about
 * them. The caller starts it with `load`; a record that arrives goes to `show`, which reports the
 * view and then starts the buyers and the reviews. A refusal that gives a reason goes to `leave`
 * instead, which tells it and closes the page.
 */
import type { Reply } from '@contract/api/endpoint'
import type { OfferBuyers, ShownOffer } from '@contract/records/offeredGoods'
import { ref } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { useShopSettings } from '@/domain/shop/shopSettings'
import type { TrackingEvent } from '@/domain/tracking/trackingEvent'
import { getPages, navigateBack, onPageScroll, redirectTo, usePage } from '@/platform/pages'
import { tell } from '@/utils/tell'
import { promotionKinds, promotionLink, type PromotionKind } from './kinds'

interface OfferSource<Goods> {
  kind: PromotionKind
  goods_id: string
  /** Takes what the report of this page view says of the goods. */
  report: (goods: TrackingEvent) => void
  ask: () => Promise<Reply<Goods>>
  buyers?: () => Promise<Reply<OfferBuyers>>
  onGoods?: (goods: Goods) => void
}

/** What the goods pages of the promotions load alike: the goods, who has bought it and what they say about it. */
export function useOfferPage<Goods extends ShownOffer>(source: OfferSource<Goods>) {
  const page = usePage()
  const { kind, goods_id, report, onGoods } = source
  const { goodsType, reviews: type } = promotionKinds[kind]

  const goods = createLoader({ ask: source.ask, onRecord: show })
  const buyers = source.buyers && createLoader({ ask: source.buyers })
  const reviews = createLoader({
    ask: () =>
      type
        ? getData_silent(apiTable.default.plug_comment_list, 'GET', { goods_id, type })
        : getData_silent(apiTable.default.comment_list, 'GET', { goods_id }),
  })

  function show(record: Goods) {
    report({ mch_id: record.mch?.id ?? 0, goods_id, goods_type: goodsType })
    onGoods?.(record)
    // Neither is awaited, so `load` answers without them; a source without `buyers` skips the
    // first.
    void buyers?.load()
    void reviews.load()
  }

  async function load() {
    const outcome = await goods.load()
    // Any other failure leaves the page open. `leave` is not awaited, so the outcome is answered
    // while the reason is still being told.
    if (outcome === 'failed' && goods.problem?.kind === 'refused' && goods.problem.reason) void leave(goods.problem.reason)
    return outcome
  }

  async function leave(content: string) {
    report({ goods_id, goods_type: goodsType, type: 3 })
    await tell(content)
    // With no page below there is nothing to go back to, so the promotion's own link takes this
    // page's place.
    await (getPages().length > 1 ? navigateBack(1, page) : redirectTo(promotionLink(kind)))
  }

  const scrollTop = ref(0)
  onPageScroll((top) => (scrollTop.value = top))
  void useShopSettings()

  return { kind, goods_id, goods, buyers, reviews, load, scrollTop }
}

export type OfferPage<Goods extends ShownOffer = ShownOffer> = ReturnType<typeof useOfferPage<Goods>>
