/*
 * Joins a loader for the offer, the tab being looked at and the payment for one membership.
 * `buyMember` notes the choice and opens the popup; the payment's callbacks read that choice
 * later, and an accepted order is kept apart for the success page, which gets it as JSON.
 */
import type { Membership } from '@contract/records/membership'
import { computed, ref, shallowRef } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { useLinePayment } from '@/domain/payment/useLinePayment'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { buildLink, redirectTo } from '@/platform/pages'
import { sameId } from '@/utils/sameId'

/** The paid memberships, and the purchase of one. */
export function useMemberships() {
  const offer = createLoader({ ask: () => getData(apiTable.user.member, 'GET') })
  const member_tab_index = ref(0)
  const wanted = shallowRef<Membership>()
  /** What is being paid, whichever the user looks at until its answer comes. */
  let ordered: Membership | undefined

  const next = () => void redirectTo(buildLink('/pages/plusMember/success/success', { item: JSON.stringify(ordered) }))
  const done = { text: '支付完成', next }
  const payment = useLinePayment({
    endpoint: apiTable.user.submit_member,
    // Until the offer is there, both channels count as switched on.
    channels: () => offer.record ?? { alipay_is_zl: 1, wetchat_is_zl: 1 },
    fields: () => ({ id: wanted.value?.id }),
    accepted: () => (ordered = wanted.value),
    paid: done,
    settled: done,
    unpaid: { text: '支付未完成' },
    // Paid from the balance, it may be the user's already.
    async outdated() {
      await offer.load()
      // The popup closes when the reloaded list no longer holds the membership or gives it no
      // price; otherwise it stays open for another try.
      if (!offer.record?.list.find(({ id }) => sameId(id, wanted.value?.id))?.price) payment.showPopup = false
    },
  })
  usePullToRefresh(offer.load)

  return {
    offer,
    payment,
    member_tab_index,
    shown: computed(() => offer.record?.list[member_tab_index.value]),
    buyMember(membership: Membership) {
      wanted.value = membership
      payment.showPopup = true
    },
  }
}
