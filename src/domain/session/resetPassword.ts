/*
 * Holds the form for a new password and sends it. The input handlers store trimmed text and give
 * early hints, which block nothing; changePassword runs its own checks on the stored values before
 * the request. A success closes the page after a notice, a refusal shows the server's message, and
 * a missing answer only frees the form.
 */
import { reactive } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { closeAfter } from '@/utils/closeAfter'
import { oneAtATime } from '@/utils/oneAtATime'
import { misbegins, mobilePattern } from '@/utils/phoneNumber'

const SHORTEST = 6
const TOO_SHORT = '密码长度至少6位'

/** A new password for whoever holds the phone number. `warn` shows a short banner. */
export function useResetPassword(warn: (text: string) => void) {
  // Taken during setup, so that closeAfter later gets the page this form belongs to, whichever is
  // in front by then.
  const page = usePage()
  const form = reactive({
    phone_number: '',
    cerification_code: '',
    user_password: '',
    password_again: '',
    /** Hints under the two passwords. */
    reminder: '',
    remindagain: '',
    isBusy: false,
  })

  function phoneNumber(text: string) {
    form.phone_number = text.trim()
    if (!form.phone_number || misbegins(form.phone_number)) warn('请输入正确的手机号')
  }

  function userPassword(text: string) {
    const password = (form.user_password = text.trim())
    // Measured after trimming: ' abc ' counts 3 and brings the hint, while an emptied field clears
    // it.
    form.reminder = password && password.length < SHORTEST ? TOO_SHORT : ''
    compare()
  }

  function passwordAgain(text: string) {
    form.password_again = text.trim()
    compare()
  }

  // Runs after a change to either password, so correcting the first also renews the hint under the
  // second. With 'abcdef' and 'abcdeg' the mismatch is told; once both are equal the hint goes.
  function compare() {
    const { user_password, password_again } = form
    if (!password_again) return
    if (!user_password) form.remindagain = TOO_SHORT
    else form.remindagain = password_again === user_password ? '' : '密码请输入一致'
  }

  // Returns the text of the first problem, or undefined when the form may be sent.
  function problem() {
    if (!mobilePattern.test(form.phone_number)) return '请填写正确的手机号码'
    if (form.cerification_code.length < SHORTEST) return '请填写正确的验证码'
    const passwords = [form.user_password, form.password_again]
    return passwords.some((password) => password.length < SHORTEST) ? '请填写正确的密码' : undefined
  }

  const changePassword = oneAtATime(async () => {
    const title = problem()
    if (title) return void showToast({ title })
    form.isBusy = true
    const reply = await answerToTap(
      getData(apiTable.passport.change_password, 'POST', {
        mobile: form.phone_number,
        mobile_code: form.cerification_code,
        password: form.user_password,
        password_again: form.password_again,
      }),
      { showsAtOnce: true },
    )
    if (reply?.code === 0) {
      await showToast({ title: '修改成功', icon: 'success' })
      await closeAfter(1000, page)
    } else if (reply) {
      void showToast({ title: reply.msg ?? '' })
    }
    // Reached only after the success notice and closeAfter, so the form stays busy until then.
    form.isBusy = false
  })

  return { form, phoneNumber, userPassword, passwordAgain, changePassword }
}
