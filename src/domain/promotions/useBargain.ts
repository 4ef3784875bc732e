/*
 * Loads one bargain by the order_id in the page's options and derives from its record the
 * countdown, the cut just made and whether the price can still fall. Each answer sets endsAt,
 * which drives the seconds left; when they run out, the bargain is loaded again. Buying and
 * sharing work from the same record and go nowhere until there is one.
 */
import type { Amount } from '@contract/records/goods'
import { computed, ref } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { parseYuan } from '@/domain/money'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { shareToWeChat } from '@/domain/sharing/shareToWeChat'
import { useSecondsLeft } from '@/domain/timing/secondsLeft'
import { onShow, redirectTo, usePage } from '@/platform/pages'
import { settings } from '@/settings'
import { loginStore } from '@/store/login'
import { buyBargain } from './buyBargain'
import { setTimeList } from './countdownParts'
import { promotionLink } from './kinds'

/** Each user hears of each of his cuts once, wherever he goes from there. */
const told = new Set<string>()

/** One bargain, its owner's or a friend's. A friend who opens it brings the price down by that. */
export function useBargain() {
  const { order_id = '' } = usePage().options
  const endsAt = ref(0)
  /** What the viewer has just cut off, as long as it is shown. */
  const bargain_price = ref<Amount>()

  const bargain = createLoader({
    ask: () => getData(apiTable.bargain.activity, 'GET', { order_id }),
    onRecord(record) {
      const left = Number(record.reset_time)
      // Seconds left become a moment by the phone's clock: 90 gives now + 90000 ms. Zero, a
      // negative number or a missing value gives 0, which means not running and also stops the
      // countdown from loading again.
      endsAt.value = left > 0 ? Date.now() + left * 1000 : 0
      // User and bargain together form the key, so another user on this phone still hears of a cut
      // in the same bargain.
      const cut = `${loginStore.userId} ${order_id}`
      // An answer without a cut is not noted, so one that comes later is still shown. A reload
      // that repeats a known cut leaves the shown price alone.
      if (record.bargain_price === undefined || told.has(cut)) return
      told.add(cut)
      bargain_price.value = record.bargain_price
    },
  })
  const all_data = computed(() => bargain.record)
  const seconds = useSecondsLeft(
    () => endsAt.value,
    () => endsAt.value && void bargain.load(),
  )

  onShow(() => void (isLoggedIn() ? bargain.load() : redirectTo('/pages/login/login')))
  usePullToRefresh(bargain.load)

  const hideActivity = () => (bargain_price.value = undefined)
  onOtherViewer(hideActivity)

  return {
    bargain,
    all_data,
    bargain_price,
    isRunning: computed(() => endsAt.value > 0),
    time_list: computed(() => setTimeList(seconds.value)),
    /** Friends can still bring it down. */
    isAboveLowest: computed(() => !!all_data.value && parseYuan(all_data.value.min_price) < parseYuan(all_data.value.price)),
    hideActivity,

    buyNow: () => all_data.value && buyBargain(all_data.value.mch_id, order_id),

    async sharebargain() {
      hideActivity()
      if (!all_data.value) return
      const { goods_name, cover_pic, content } = all_data.value
      await shareToWeChat('WXSceneSession', {
        title: `帮我砍一刀：${goods_name}`,
        summary: content,
        href: settings.web_url + promotionLink('bargain', 'activity', { order_id }).slice(1),
        picture: cover_pic,
      })
    },
  }
}
