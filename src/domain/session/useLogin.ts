/*
 * Runs a login from the typed fields to the stored user. The hosts bind to one reactive `form`,
 * which the checks, the agreements and the request all read. A code or password login goes
 * straight to `send`; a provider login first gets an authorisation and hands it on. `send` checks
 * the fields, waits for the agreements, has them signed and only then posts, so this order must
 * stay. The answer's code decides whether the login is finished, a phone number is asked for or a
 * message is shown.
 */
import type { ArticleEntry } from '@contract/records/article'
import type { UserInfo } from '@contract/records/userInfo'
import { computed, onScopeDispose, reactive, watch } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { useShopSettings } from '@/domain/shop/shopSettings'
import { PhoneFailure } from '@/platform/failure'
import { authorise, type LoginProvider } from '@/platform/oauth'
import { buildLink, navigateTo } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { globalData } from '@/store/globalData'
import { isSet } from '@/utils/flags'
import { goOnAfterLogin } from './afterLogin'
import { finishLogin } from './finishLogin'
import { loginProblem, LoginType, type LoginFields } from './loginChecks'
import { credentials, device, type AuthResult } from './loginRequest'
import { useAgreementSigning } from './signAgreements'

const NEEDS_PHONE = 2
const UNKNOWN_ACCOUNT = 3

/** What an invitation link has told; the server rewards both sides. */
export interface Invitation {
  invite_id?: string
  invite_token?: string
  source?: string
}

interface LoginOptions {
  /** The login is stored; leads the user on, unless he has closed the form meanwhile. */
  loggedIn: (user: UserInfo) => unknown
  invitation?: Invitation
}

/** The login, from what is typed to what is stored; its hosts only draw it. */
export function useLogin({ loggedIn, invitation }: LoginOptions) {
  const modes = createLoader({ ask: () => getData(apiTable.default.loginFlag, 'POST') })
  const agreements = createLoader({
    ask: () => getData(apiTable.national_distribution.distribution_agreement, 'GET'),
    // There may be none.
    read: ({ data }) => ({ list: data ?? [] }),
    // Writes to `form`, which is declared further down, so no load may start before that
    // declaration has run.
    onRecord: ({ list }) => (form.agreementData = list),
  })
  const form = reactive({
    login_tab: LoginType.Code as LoginType.Code | LoginType.Password,
    phone_number: '',
    cerification_code: '',
    user_password: '',
    check: false,
    /** Agreements beside the ordinary terms. */
    agreementData: [] as ArticleEntry[],
    /** The field that kept the last login from being sent. */
    wrong: undefined as keyof LoginFields | undefined,
    isBusy: false,
    /** Logins by WeChat and Apple are open. */
    loginFlag: computed(() => isSet(globalData.store?.is_outh_open) && !!modes.record?.flag),
  })
  const signing = useAgreementSigning()
  // Requests outlive the form. Once its scope is disposed, a login that still succeeds goes on
  // through `goOnAfterLogin` instead of the host's callback, and no page is opened for binding a
  // phone.
  let isGone = false
  onScopeDispose(() => (isGone = true))

  const firstAnswer = agreements.load()
  void useShopSettings()
  void modes.load()
  // A mark on a field goes away as soon as any of these values changes, not only the marked one.
  watch(
    () => [form.phone_number, form.cerification_code, form.user_password, form.login_tab],
    () => (form.wrong = undefined),
  )

  const loginTab = () => {
    form.login_tab = form.login_tab === LoginType.Code ? LoginType.Password : LoginType.Code
  }

  function isReady(type: LoginType) {
    const problem = loginProblem(type, form)
    form.wrong = problem?.field
    if (problem) void showToast({ title: problem.text })
    return !problem
  }

  /** One at a time, however often the button is tapped. */
  async function onlyOnce(work: () => Promise<unknown>) {
    // Both kinds of login share this flag, so a tap during either is dropped, not queued.
    // `finally` frees the form even when the work fails.
    if (form.isBusy) return
    form.isBusy = true
    await work().finally(() => (form.isBusy = false))
  }

  const login = (type: LoginType = form.login_tab) => onlyOnce(() => send(type))

  /** Asks for the consent first: before it, nothing of the user's may be fetched. */
  const loginWith = (provider: LoginProvider) =>
    onlyOnce(async () => {
      const type = provider === 'apple' ? LoginType.Apple : LoginType.WeChat
      // A failed check skips the authorisation, and a failed or cancelled one gives undefined;
      // either way nothing is sent.
      const auth_result = isReady(type) && (await authorisation(provider))
      if (auth_result) await send(type, auth_result)
    })

  async function send(type: LoginType, auth_result?: AuthResult) {
    // For code and password this is the only check. A provider login is checked a second time,
    // since the form may have changed while the authorisation was open.
    if (!isReady(type)) return
    await firstAnswer
    // When the first request brought no record, the tap tries once more, so that the agreements to
    // be signed are known before the login is posted.
    if (!agreements.record) await agreements.load()
    if (!(await signing.sign(form.agreementData))) return
    const reply = await unlessLost(
      getData_silent(apiTable.passport.app_login, 'POST', {
        is_distribution_agreement: form.agreementData.length ? 1 : 0,
        ...credentials(type, form, auth_result),
        ...device(),
        ...invitation,
      }),
    )
    if (reply?.code === 0) {
      // `isGone` is read when the callback runs, not when the login was sent, so closing the form
      // in between still counts.
      await finishLogin(reply.data, (user) => (isGone ? goOnAfterLogin(user) : loggedIn(user)))
    } else if (reply?.code === NEEDS_PHONE) {
      await showToast({ title: '请绑定手机号' })
      await new Promise((resolve) => setTimeout(resolve, 1000))
      const link = buildLink('/pages/login/binding/binding', { auth_result: JSON.stringify(auth_result), ...invitation })
      // Looked at only after the pause, because the user may leave during that second.
      if (!isGone) await navigateTo(link)
    } else if (reply) {
      void showToast({ title: reply.code === UNKNOWN_ACCOUNT ? '当前账号不存在' : (reply.msg ?? '') })
    }
  }

  return { form, signing, loginTab, login, loginWith }
}

async function authorisation(provider: LoginProvider): Promise<AuthResult | undefined> {
  try {
    // The `await` matters: without it a rejection would pass by the `catch` below.
    return await authorise(provider)
  } catch (failure) {
    // Only failures of the phone end here, and a cancelled one without a message; anything else is
    // thrown on to the caller.
    if (!(failure instanceof PhoneFailure)) throw failure
    if (!failure.cancelled) void showToast({ title: '授权失败，请换一种方式登录' })
  }
}
