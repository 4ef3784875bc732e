import { VoucherState } from '@contract/records/voucher'
import { ref } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { usePagedList } from '@/domain/lists/usePagedList'
import { apiTable } from '@/domain/server/apiTable'
import { askMasked } from '@/domain/server/askMasked'
import { getData } from '@/domain/server/request'
import { usePageTracking } from '@/domain/tracking/usePageTracking'
import { onShow } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'

export const tabs = [
  { key: VoucherState.Open, name: '未使用' },
  { key: VoucherState.Over, name: '已失效' },
]

/** The user's vouchers for the shop's stores, and the code of the one that he shows there. */
export function useVouchers() {
  const status = ref<number>(VoucherState.Open)
  /** The code's picture. */
  const url = ref('')
  const list = createPager({
    ask: (page) => getData(apiTable.user.card, 'GET', { status: status.value, page }),
    keyOf: ({ id }) => id,
  })
  usePagedList(list)
  usePageTracking({ scene: '卡券' })
  onShow(() => void list.renew())

  return {
    status,
    url,
    list,
    tabCut(tab: number) {
      status.value = tab
      void list.restart()
    },
    openMask: oneAtATime(async (id: number) => {
      const reply = await askMasked(() => getData(apiTable.user.card_qrcode, 'GET', { id }))
      if (reply?.code === 0) return void (url.value = reply.data.url)
      if (reply) void showToast({ title: reply.msg ?? '' })
      await list.renew()
    }),
    /** The store may have scanned the code. */
    closeMask() {
      url.value = ''
      void list.renew()
    },
  }
}
