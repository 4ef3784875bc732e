/*
 * Joins the recharge settings, the form and the payment. The form takes its tiers from the
 * settings, the payment takes its fields from the form, and a finished payment loads the settings
 * again.
 */
import type { RechargeInfo } from '@contract/records/recharge'
import { createLoader, type Loader } from '@/domain/loading/loader'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { useLinePayment } from '@/domain/payment/useLinePayment'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin, isLoggedIn } from '@/domain/session/loginGuard'
import { onLoad, onShow } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { createRechargeForm } from './rechargeForm'

const READING_TIME = 2000

/** The user's balance and what he puts onto it. */
export function useRecharge() {
  const settings: Loader<RechargeInfo> = createLoader({
    // Sends back the record loaded last; the first time that is an empty object, "{}".
    ask: () => getData(apiTable.recharge.recharge, 'GET', { goods_info: JSON.stringify(settings.record ?? {}) }),
  })
  const form = createRechargeForm(() => settings.record?.list ?? [])
  const payment = useLinePayment({
    endpoint: apiTable.recharge.recharge_submit,
    channels: () => settings.record ?? { alipay_is_zl: 1, wetchat_is_zl: 1 },
    fields: form.amounts,
    accepted: form.clear,
    paid: { text: '支付完成', duration: READING_TIME, pause: 0, next: () => void settings.load() },
    unpaid: { text: '支付未完成', duration: READING_TIME },
  })

  onLoad(() => void clickLogin())
  // Somebody who is not logged in is sent to the login by `onLoad`; the settings load once the
  // page is shown with a login.
  onShow(() => void (isLoggedIn() && settings.load()))
  usePullToRefresh(settings.load)

  function subRecharge() {
    // The popup for paying opens only when the form finds no problem.
    const problem = form.problem()
    if (problem) void showToast(problem)
    else payment.showPopup = true
  }

  return { settings, form, payment, subRecharge }
}
