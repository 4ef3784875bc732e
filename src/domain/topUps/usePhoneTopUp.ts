/*
 * Holds the choice of amount, phone and coupon for a phone top-up and passes it to the order page
 * by link. Each show of the page to a logged-in user loads the amounts; their arrival settles tab
 * and place, offers the user's own number to the phone field, asks for a gift coupon and only then
 * loads the coupons for the chosen amount. A change of amount loads the coupons again, and
 * `couponRule`, set just before that request, decides on arrival whether the selected coupon
 * survives.
 */
import type { PhoneChargeCoupon } from '@contract/records/payment'
import type { RechargeLists, TopUpCoupon } from '@contract/records/topUps'
import { computed, reactive } from 'vue'
import { foundIn } from '@/domain/loading/found'
import { createLoader } from '@/domain/loading/loader'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { apiTable } from '@/domain/server/apiTable'
import { forAsker } from '@/domain/server/forAsker'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { showModal } from '@/platform/modal'
import { buildLink, navigateTo, onShow, usePage } from '@/platform/pages'
import { removeStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { sameId } from '@/utils/sameId'
import { cheapestFor, firstUsable, topUpKinds } from './phoneAmounts'
import { createPhoneField } from './phoneField'

type ChosenCoupon = Pick<TopUpCoupon, 'user_coupon_id' | 'sub_price'>

/** What becomes of the chosen coupon when another list of them arrives. */
type CouponRule = 'stays' | 'stays while usable' | 'follows the link' | 'stays while listed'

/** Amount, phone and coupon of a top-up, up to its order. */
export function usePhoneTopUp() {
  const { user_coupon_id } = usePage().options
  const telPay = apiTable.telPay
  const phone = createPhoneField()
  const state = reactive({
    /** The tab, and the place of the chosen amount in its list. */
    currentStatus: 0,
    moneyStatus: 0,
    selectCouponItem: undefined as ChosenCoupon | undefined,
    showCoupon: false,
    /** The notice before the order. */
    showShadow: false,
    phoneChargeInfo: undefined as PhoneChargeCoupon | undefined,
    showPhoneChargeModal: false,
  })
  /** The next amounts choose one for which the link's coupon is good, unless the user does so before they come. */
  let preselects = false
  // Read when the coupons arrive, not when they are asked for, so a later request's rule replaces
  // an earlier one's.
  let couponRule: CouponRule = 'stays while usable'

  const amounts = createLoader({
    ask: () => getData(telPay.rechargeList, 'GET', { user_coupon_id }),
    read: ({ data, phone: own }) => data && { lists: data, own },
    onRecord: ({ lists, own }) => void showAmounts(lists, own),
  })
  const listOf = (tab: number) => amounts.record?.lists[topUpKinds[tab]!.list] ?? []
  const rechargeList = computed(() => listOf(state.currentStatus))
  // Undefined while the amounts are missing or the place lies beyond the list; no coupons are
  // asked for then.
  const chosen = computed(() => rechargeList.value[state.moneyStatus])

  const coupons = createLoader({
    ask: () => getData(telPay.rechargeCoupon, 'GET', { recharge_id: chosen.value?.id }),
    onRecord: ({ list }) => (state.selectCouponItem = keptCoupon(list ?? [])),
  })

  // Under 'stays' the list is not consulted, which keeps a coupon just given even if the list
  // lacks it. Otherwise the coupon is searched by id and replaced by the list's entry; with 'stays
  // while listed' one marked unavailable is kept, under the other two rules it is dropped.
  function keptCoupon(list: TopUpCoupon[]): ChosenCoupon | undefined {
    if (couponRule === 'stays') return state.selectCouponItem
    const wanted = couponRule === 'follows the link' ? user_coupon_id : state.selectCouponItem?.user_coupon_id
    const found = list.find((coupon) => sameId(coupon.user_coupon_id, wanted ?? ''))
    return found && (couponRule === 'stays while listed' || isSet(found.is_available)) ? found : undefined
  }

  function getCouponList(rule: CouponRule) {
    couponRule = rule
    if (chosen.value) void coupons.load()
  }

  async function showAmounts(lists: RechargeLists, own: string) {
    const usable = user_coupon_id && preselects ? firstUsable(lists) : undefined
    if (usable) Object.assign(state, { currentStatus: usable.tab, moneyStatus: usable.place })
    // A refreshed list can be shorter: place 4 in a list of 3 has no amount, so the first is
    // taken.
    if (!chosen.value) state.moneyStatus = 0
    phone.offer(own)
    // Tab, place and phone are settled before this wait, so they do not depend on the gift's
    // answer; the coupons are asked for after it.
    const reward = foundIn(await forAsker(unlessLost(getData(telPay.popCoupon, 'GET'))))
    getCouponList(user_coupon_id ? 'follows the link' : 'stays while listed')
    if (reward) Object.assign(state, { phoneChargeInfo: reward, showPhoneChargeModal: true })
  }

  function getRechargeList(refreshes: boolean) {
    // Set before the load, because `showAmounts` reads it when the amounts arrive; a tab or amount
    // tapped meanwhile clears it and wins over the link.
    preselects = !refreshes
    return amounts.load()
  }

  async function goLogin() {
    if (isLoggedIn()) return
    removeStorage('ACCESS_TOKEN')
    removeStorage('USER_INFO')
    const options = { title: '', content: '您还未登录，请先登录', confirmText: '登录' }
    if (await showModal(options)) void navigateTo('/pages/login/login?telBill=1')
  }

  onOtherViewer(() => void (state.showPhoneChargeModal = false))
  onShow(() => void (isLoggedIn() ? getRechargeList(false) : goLogin()))
  usePullToRefresh({
    load: () => getRechargeList(true),
    get problem() {
      return amounts.problem
    },
  })

  return {
    phone,
    state,
    amounts,
    rechargeList,
    chosen,
    coupon_list: computed(() => coupons.record?.list ?? []),
    goLogin,
    tabsChange(tab: number) {
      preselects = false
      // The place is reset along with the tab, since it is an index into that tab's list.
      Object.assign(state, { currentStatus: tab, moneyStatus: 0 })
      getCouponList('stays while usable')
    },
    chooseAmount(place: number) {
      preselects = false
      state.moneyStatus = place
      getCouponList('stays while usable')
    },
    couponSelect(coupon: TopUpCoupon) {
      if (isSet(coupon.is_available)) Object.assign(state, { selectCouponItem: coupon, showCoupon: false })
    },
    /** Takes the coupon that was just given, with an amount for which it is good. */
    usePopCoupon() {
      const reward = state.phoneChargeInfo
      const fitting = reward && amounts.record && cheapestFor(reward, amounts.record.lists)
      if (!fitting) return
      Object.assign(state, { currentStatus: fitting.tab, moneyStatus: fitting.place, selectCouponItem: reward })
      getCouponList('stays')
    },
    jumpTip() {
      if (phone.errorTip) void showToast({ title: '请输入正确的手机号码' })
      else state.showShadow = true
    },
    submit() {
      state.showShadow = false
      // The number goes without its gaps, '13800138000' for '138 0013 8000'. It is not checked
      // here; `jumpTip` opens the notice only when the phone has no error.
      const order = { recharge_id: chosen.value?.id, recharge_phone: phone.number }
      const coupon = state.selectCouponItem?.user_coupon_id
      void navigateTo(buildLink('/pages/telBill/submitOrder', { ...order, user_coupon_id: coupon }))
    },
  }
}
