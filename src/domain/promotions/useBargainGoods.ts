/*
 * Runs the page of a goods that can be bargained for. useOfferPage asks for the goods, and onGoods
 * then sets the start, the end and the tab; the user's own bargain and the list of tabs follow
 * from the record and the login. Submitting begins a bargain and leads to its page, while buying
 * and asking friends need one that exists.
 */
import type { BargainGoods, BargainStep, OwnBargain } from '@contract/records/bargain'
import { computed, reactive } from 'vue'
import { foundIn } from '@/domain/loading/found'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { usePageTracking } from '@/domain/tracking/usePageTracking'
import { navigateTo, onShow, redirectTo, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { loginStore } from '@/store/login'
import { oneAtATime } from '@/utils/oneAtATime'
import { buyBargain } from './buyBargain'
import { promotionLink } from './kinds'
import { linkedGoods } from './linkedGoods'
import { useOfferPage } from './useOfferPage'

export const BargainTab = { Ranking: 0, Details: 1, Rules: 2 } as const

interface ShownBargainGoods extends BargainGoods {
  bargain_info: OwnBargain | null
  flow: BargainStep[]
}

/** A goods whose price friends can bring down, and how far they have come for this user. */
export function useBargainGoods() {
  const goods_id = linkedGoods(usePage().options)
  const state = reactive({
    tab_index: undefined as number | undefined,
    /** In ms. */
    startsAt: 0,
    endsAt: 0,
  })
  /** The chosen tab stays, unless the first one comes or goes. */
  let hasRanking: boolean | undefined

  const page = useOfferPage<ShownBargainGoods>({
    kind: 'bargain',
    goods_id,
    report: usePageTracking({ scene: '', title: '砍价活动', type: 3 }),
    async ask() {
      const { data, ...reply } = await getData(apiTable.bargain.goods, 'GET', { goods_id })
      // The goods lie nested in the reply and are lifted to stand beside bargain_info and flow.
      // They are spread last and win over equal names, so mch and group_config are then set from
      // the outer data again. Without goods, data stays empty rather than an object of leftovers.
      return { ...reply, data: data?.goods && { ...data, ...data.goods, mch: data.mch, group_config: data.group_config } }
    },
    onGoods({ reset_time, foreshow_time, bargain_info }) {
      // Seconds to go become a moment by the phone's clock: 60 gives now + 60000 ms, while zero,
      // less or no number gives 0.
      const momentIn = (seconds: unknown) => (Number(seconds) > 0 ? Date.now() + Number(seconds) * 1000 : 0)
      Object.assign(state, { startsAt: momentIn(foreshow_time), endsAt: momentIn(reset_time) })
      // Every load comes through here, so the tab is set only when the user's bargain appears or
      // goes. hasRanking begins undefined, which equals neither true nor false, so the first goods
      // sets a tab.
      if (hasRanking === !!bargain_info) return
      hasRanking = !!bargain_info
      state.tab_index = hasRanking ? BargainTab.Ranking : BargainTab.Details
    },
  })

  const own = computed(() => (loginStore.userId && page.goods.record?.bargain_info) || undefined)
  const tabs = computed(() => [
    ...(own.value ? [{ key: BargainTab.Ranking, name: '砍价排行榜' }] : []),
    { key: BargainTab.Details, name: '商品详情' },
    { key: BargainTab.Rules, name: '活动规则' },
  ])

  onShow(() => void page.load())
  usePullToRefresh(page.load)

  return {
    page,
    state,
    own,
    tabs,

    orderSubmit: oneAtATime(async () => {
      if (!clickLogin()) return
      const reply = await answerToTap(getData(apiTable.bargain.bargain_submit, 'POST', { goods_id }), { leadsOn: true })
      const begun = foundIn(reply)
      // A bargain in the reply leads to its page. Otherwise a code other than 0 shows its message,
      // and a reply without one loads the page again; no reply at all does nothing more.
      if (begun) await redirectTo(promotionLink('bargain', 'activity', { order_id: begun.order_id }))
      else if (reply?.code) void showToast({ title: reply.msg ?? '' })
      // The page knows of the bargain, too.
      else if (reply) void page.load()
    }),

    buyNow: () => own.value && buyBargain(page.goods.record?.mch?.id ?? 0, own.value.order_id),
    askFriends: () => own.value && navigateTo(promotionLink('bargain', 'activity', { order_id: own.value.order_id })),
  }
}
