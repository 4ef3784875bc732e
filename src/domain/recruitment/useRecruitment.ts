/*
 * Loads the rules, the user's progress and the agreements each time the page is shown, and leads
 * from the application to the binding. `applyForPromotion` checks the tick, the login and the
 * progress; it then either opens the reminder, for somebody who would leave another promoter, or
 * binds at once. `bindPromotion` can also be called directly.
 */
import { computed, reactive, watch } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { navigateTo, onShow, topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'

/** Articles that promoters agree to. */
const AGREEMENTS = 10

/**
 * Both kinds must differ from 0, since `handleApplyModal` takes a falsy kind as the wish to close.
 */
const RULES = 1
const APPLICATION = 2

/** How anybody becomes a promoter, even somebody who came by another one. */
export function useRecruitment() {
  const rules = createLoader({
    ask: () => getData_silent(apiTable.national_distribution.national_distribution_activity, 'GET'),
    read: ({ data }) => data?.activity,
  })
  const progress = createLoader({ ask: () => getData_silent(apiTable.national_distribution.check_promoter, 'GET') })
  const agreements = createLoader({
    ask: () => getData_silent(apiTable.national_distribution.article_list, 'GET', { cat_id: AGREEMENTS }),
    read: ({ data }) => data?.list,
  })

  const state = reactive({
    isShareModal: false,
    showApplyModal: false,
    applyModalType: RULES,
    showRemindModal: false,
    isChecked: true,
  })

  function handleApplyModal(kind?: number) {
    state.showApplyModal = !!kind
    // Closing keeps the last kind, so `isApplication` does not flip when the sheet goes.
    state.applyModalType = kind ?? state.applyModalType
  }
  // A closed sheet is ticked again when it opens.
  watch(
    () => state.showApplyModal,
    () => (state.isChecked = true),
  )

  onShow(() => {
    // A page that is shown again starts with its sheets closed.
    handleApplyModal()
    state.isShareModal = state.showRemindModal = false
    void Promise.all([rules.load(), progress.load(), agreements.load()])
  })

  async function applyForPromotion() {
    if (!state.isChecked || !clickLogin()) return
    // Nobody leaves his promoter unasked, however late the answer is.
    if (!progress.record && (await progress.load()) !== 'loaded') return
    // The reminder stops here; the binding then waits for a call of `bindPromotion`.
    if (progress.record?.is_remove) state.showRemindModal = true
    else await bindPromotion()
  }

  const bindPromotion = oneAtATime(async () => {
    // Kept before the waiting, so that the success page does not open over another page that the
    // user has gone to meanwhile.
    const page = topPage()
    state.showRemindModal = false
    handleApplyModal()
    const reply = await answerToTap(getData_silent(apiTable.national_distribution.bind_promoter, 'POST'))
    if (reply && reply.code !== 0) return void showToast({ title: reply.msg ?? '' })
    // Without an answer the server is asked whether it has arrived.
    await progress.load()
    // Any reply that gets here has code 0. Without one, only `is_apply` in the progress just
    // loaded proves that the binding has arrived.
    if ((reply || progress.record?.is_apply) && topPage() === page) await navigateTo('/pages/myPromotion/activityPage/success')
  })

  return {
    state,
    isPromoter: computed(() => !!progress.record?.is_apply),
    bindName: computed(() => progress.record?.bind_name ?? ''),
    ruleContent: computed(() => rules.record ?? ''),
    agreementData: computed(() => agreements.record ?? []),
    isApplication: computed(() => state.applyModalType === APPLICATION),
    showRules: () => handleApplyModal(RULES),
    showApplication: () => handleApplyModal(APPLICATION),
    applyForPromotion,
    bindPromotion,
  }
}
