import { computed, ref } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { apiTable } from '@/domain/server/apiTable'
import { isDoubtful } from '@/domain/server/doubtfulReplies'
import { getData } from '@/domain/server/request'
import { hideLoading, showLoading } from '@/platform/loading'
import { buildLink, onShow, redirectTo, topPage } from '@/platform/pages'
import { forgetMerchantDraft } from '@/store/merchantDrafts'
import { loginStore } from '@/store/login'

/** A merchant's shop with today's figures. Whoever has none yet is shown how far his application has come. */
export function useMyShop(mch_type: string) {
  const isLeaving = ref(false)
  const isRefreshing = ref(false)

  const shop = createLoader({
    async ask() {
      const page = topPage()
      const reply = await getData(apiTable.shop.myshop, 'GET', { mch_type })
      // A server that breaks down says nothing of the shop.
      if (reply.code && !isDoubtful(reply) && topPage() === page) {
        isLeaving.value = true
        void redirectTo(buildLink('/pages/mch/apply/apply', { iShow: reply.code, mch_type }))
      }
      return reply
    },
    onRecord: () => forgetMerchantDraft(loginStore.userId, mch_type),
  })
  const code = createLoader({ ask: () => getData(apiTable.shop.shop_qrcode, 'GET', { mch_type: 1 }) })

  async function loadInSight() {
    showLoading({ title: '加载中' })
    const outcome = await shop.load()
    hideLoading()
    return outcome
  }

  usePullToRefresh(async () => {
    isRefreshing.value = true
    const outcome = await loadInSight()
    isRefreshing.value = false
    return outcome
  })
  // Orders come in while the merchant is on another page.
  onShow(() => void (shop.record ? shop.load() : loadInSight()))
  void code.load()

  return {
    shop,
    code,
    /** Old ones give way to those that are on their way. */
    figures: computed(() => (isRefreshing.value ? undefined : shop.record)),
    problem: computed(() => (isLeaving.value ? undefined : shop.problem)),
  }
}
