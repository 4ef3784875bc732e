/*
 * Keeps two paged lists of activated cards, one for each card kind, beside a single balance that
 * pages of either list overwrite. The chosen tab decides which list is exposed and read further,
 * while each showing of the page refreshes both. Two functions outside the composable decide where
 * a tapped card leads, going by the fields of its record alone.
 */
import { CardKind, CardUse, type CardSecretRecord } from '@contract/records/giftCard'
import type { Amount } from '@contract/records/goods'
import { computed, ref } from 'vue'
import { goChannel } from '@/domain/links/dispatcher'
import { createPager } from '@/domain/lists/pager'
import { usePagedList } from '@/domain/lists/usePagedList'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { showModal } from '@/platform/modal'
import { buildLink, navigateTo, onLoad, onShow, redirectTo, reLaunch, usePage } from '@/platform/pages'
import { isSet } from '@/utils/flags'

export const tabsData = [
  { key: CardKind.Gift, name: '礼品卡' },
  { key: CardKind.PickUp, name: '提货卡' },
]

async function isLogin() {
  // False also follows a confirmed redirect to the login page, so a caller such as `toActivation`
  // stops instead of navigating a second time.
  if (isLoggedIn()) return true
  if (await showModal({ title: '提示', content: '您还未登录,请前往登录' })) await redirectTo('/pages/login/login')
  return false
}

/** The cards that a user has activated, and what is left of his gift cards. */
export function useCardWallet() {
  const page = usePage()
  const balance = ref<Amount>(0)
  const cardsOf = (type: number) =>
    createPager({
      ask: (number) => getData(apiTable.giftCard.cardSecretList, 'GET', { type, page: number, limit: 10 }),
      // The same secret with another activation time counts as a separate row.
      keyOf: ({ card_secret, activate_time }) => card_secret + activate_time,
      onPage: ({ gift_card_amount }) => (balance.value = gift_card_amount),
    })
  const lists = { [CardKind.Gift]: cardsOf(CardKind.Gift), [CardKind.PickUp]: cardsOf(CardKind.PickUp) }

  const mycurrent = ref<keyof typeof lists>(CardKind.Gift)
  const list = computed(() => lists[mycurrent.value])
  // Passed as a getter, so that paging follows the tab instead of staying with the first list.
  usePagedList(() => list.value)

  onLoad(() => void isLogin())
  // This does not wait for the login check in `onLoad`. The hidden tab is refreshed too, so
  // switching tabs needs no request of its own.
  onShow(() => Object.values(lists).forEach((cards) => void cards.refresh()))

  return {
    mycurrent,
    list,
    /** Nobody else's. */
    cardAmount: computed(() => (Object.values(lists).some(({ answered }) => answered) ? balance.value : 0)),
    changeTab(tab: keyof typeof lists) {
      mycurrent.value = tab
      page.scrollTo(0, 0)
    },
    toActivation: async () => void ((await isLogin()) && navigateTo('/pages/giftCard/activation')),
  }
}

/** Where a gift card can be spent. */
export function clickCard({ recharge_type, redirect_data }: CardSecretRecord) {
  // A set `recharge_type` wins over `redirect_data`; a card with neither leads to the home page.
  if (isSet(recharge_type)) return void navigateTo('/pages/coupon/goods/goods?is_gift_card_goods=1')
  void (redirect_data ? goChannel(redirect_data) : reLaunch('/pages/index/index'))
}

/** To the goods of a pick-up card, or to the order that it has become. */
export function goExchange({ use_type, library_id = '', card_secret, order_id = '' }: CardSecretRecord) {
  // Converted first, because the strict comparisons below would miss a code that comes as text.
  // Any other use leads nowhere.
  const use = Number(use_type)
  if (use === CardUse.Open) void navigateTo(buildLink('/pages/giftCard/exchange', { library_id, card_secret }))
  if (use === CardUse.Exchanged) void navigateTo(buildLink('/pages/orderDetail/orderDetail', { order_id }))
}
