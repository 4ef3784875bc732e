/*
 * Shows one group, found by the oid in the page's options, and lets the viewer join or share it.
 * Its record fills the sheet, tells whether the group is still forming and sets the end, at which
 * it is loaded again. Joining combines the record with the sheet's choice into a purchase for the
 * confirmation page.
 */
import { computed } from 'vue'
import { createOfferSheet } from '@/domain/goods/page/offerSheet'
import { createLoader } from '@/domain/loading/loader'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { formatMoney, parseYuan } from '@/domain/money'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { shareToWeChat } from '@/domain/sharing/shareToWeChat'
import { useSecondsLeft } from '@/domain/timing/secondsLeft'
import { onReachBottom, onShow, redirectTo, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { settings } from '@/settings'
import { tell } from '@/utils/tell'
import { phoneTimeOf, timeLeft } from './groupTime'
import { promotionLink } from './kinds'
import { confirmPurchaseLink } from './purchase'

const FORMING = 0

/** One group: who is in it, how long it may still fill, and the way into it. */
export function useGroup() {
  const { oid = '' } = usePage().options

  const group = createLoader({
    ask: () => getData(apiTable.group.group, 'GET', { oid }),
    // choice is declared below, so the group may be loaded only after that; here loading starts
    // from onShow, a pull or the countdown.
    onRecord: ({ attr, attr_group_list, goods }) => choice.fill({ attr, attr_group_list, vr_type: goods.vr_type }),
  })
  const goods = computed(() => group.record?.goods)
  // Until a record has come the group counts as forming, as it does when groupFail is missing.
  const isForming = computed(() => Number(group.record?.groupFail ?? FORMING) === FORMING)

  const choice = createOfferSheet({
    ask: (attr_list) =>
      getData(apiTable.group.goods_attr_info, 'GET', {
        goods_id: goods.value?.id,
        attr_list,
        group_id: goods.value?.class_group,
      }),
    read: ({ data }) => data,
    limit: () => goods.value?.one_buy_limit,
  })

  const toStorefront = () => redirectTo(promotionLink('pt'))

  async function load() {
    const outcome = await group.load()
    // Only a refusal that gives a reason sends the viewer to the storefront. After any other
    // failure the page stays, and showing it again or pulling it down tries once more.
    const refusal = outcome === 'failed' && group.problem?.kind === 'refused' && group.problem.reason
    if (refusal) {
      await tell(refusal)
      await toStorefront()
    }
    return outcome
  }

  const endsAt = computed(() => {
    const end = group.record?.limit_time_ms
    // 0 means no countdown: the group no longer forms, or it has no end. It also keeps the
    // callback below from loading a settled group again.
    return isForming.value && end?.length ? phoneTimeOf(end) : 0
  })
  const seconds = useSecondsLeft(
    () => endsAt.value,
    () => endsAt.value && void load(),
  )

  onShow(() => void load())
  usePullToRefresh(load)
  onReachBottom(() => void showToast({ title: '到底了' }))

  return {
    group,
    choice,
    isForming,
    /** Undefined for a group without an end. */
    left: computed(() => (endsAt.value ? timeLeft(seconds.value) : undefined)),
    toStorefront,

    /** Against the price of whoever buys alone. */
    reduce_price: computed(() => {
      // An original price of 50 against 35 saves 15. Equal or higher prices give a plain 0, and so
      // do missing ones, which count as 0 before the record is there.
      const saved = parseYuan(goods.value?.original_price ?? 0) - parseYuan(goods.value?.price ?? 0)
      return saved > 0 ? formatMoney(saved) : 0
    }),

    showShadowFun() {
      if (group.record && clickLogin()) choice.toggle()
    },

    buyNow() {
      const { record } = group
      // The number in stock is that of the chosen piece, or of the goods as a whole while no piece
      // is known. Without a record or a valid choice nothing is bought.
      const wanted = record && choice.purchase(choice.piece?.num ?? record.goods.num)
      if (!wanted) return
      const { id: goods_id, class_group: group_id } = record.goods
      // parent_id ties the purchase to this group, where one begun on the goods' own page passes
      // 0. `as const` keeps the type a literal instead of a mere string.
      const purchase = { goods_id, ...wanted, parent_id: record.oid, type: 'GROUP_BUY_C', group_id } as const
      void redirectTo(confirmPurchaseLink('pt', purchase))
    },

    async share() {
      const { record } = group
      if (!record) return
      const href = settings.web_url + promotionLink('pt', 'group', { oid: record.oid }).slice(1)
      await shareToWeChat('WXSceneSession', { title: record.goods.name, href, picture: record.goods.cover_pic })
    },
  }
}
