/*
 * Completes an outside login by sending the phone number and code from the form together with the
 * authorisation result that the caller hands in. The form is checked first, then one request goes
 * out, and the user in a successful reply passes through finishLogin to goOnAfterLogin. A refusal
 * is shown in the server's words.
 */
import { reactive } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { goOnAfterLogin } from './afterLogin'
import { finishLogin } from './finishLogin'
import { loginProblem, LoginType } from './loginChecks'
import { credentials, device } from './loginRequest'
import type { Invitation } from './useLogin'

/** Gives a login by WeChat or Apple its phone number, and with it a user of the shop. */
export function useOutsideLoginBinding(auth_result: string, invitation: Invitation) {
  const form = reactive({ phone_number: '', cerification_code: '', user_password: '', check: true, isBusy: false })

  const bind = oneAtATime(async () => {
    const problem = loginProblem(LoginType.Code, form)
    if (problem) return void showToast({ title: problem.text })
    form.isBusy = true
    const request = { ...credentials(LoginType.Code, form), user_data: auth_result, ...device(), ...invitation }
    // Undefined when no answer came or somebody else logged in meanwhile: nothing is shown here
    // then, and the form is free again.
    const reply = await unlessLost(getData_silent(apiTable.default.user_binding, 'POST', request))
    form.isBusy = false
    if (reply?.code === 0) await finishLogin(reply.data, goOnAfterLogin)
    else if (reply) void showToast({ title: reply.msg ?? '' })
  })

  return { form, bind }
}
