import { smsSignature } from '@contract/wire/smsSignature'
import { onScopeDispose, reactive } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { showToast } from '@/platform/toast'
import { settings } from '@/settings'
import { serverNow } from '@/store/serverClock'
import { mobilePattern } from '@/utils/phoneNumber'

const PAUSE = 60
const ASK = '获取验证码'

const countdowns = {
  /** Counts as soon as the server has taken the request, and never speaks of refusals. */
  atOnce: (seconds: number) => `重新发送(${seconds})`,
  /** Counts once the message is out; whatever prevents it is told and leaves the button usable. */
  whenSent: (seconds: number) => `${seconds}秒后重新获取`,
}

export interface SmsCodeOptions {
  mobile: () => string
  countdown: keyof typeof countdowns
  /** A check of the page's own, which tells the user itself what is wrong. */
  mayAsk?: () => boolean | Promise<boolean>
  /** The kind of code, where the server asks for it. */
  type?: number
}

/** The button that sends a code by SMS: its state, its text and what a tap does. */
export function useSmsCode({ mobile, countdown, mayAsk = () => true, type }: SmsCodeOptions) {
  const button = reactive({ isSend: true, code_btn_txt: ASK, sendCodeToken })
  const tellsProblems = countdown === 'whenSent'
  let isAsking = false
  let timer: ReturnType<typeof setInterval> | undefined
  onScopeDispose(() => clearInterval(timer))

  /** Answers whether a code is on its way. */
  async function sendCodeToken() {
    if (isAsking || !button.isSend) return false
    isAsking = true
    try {
      return (await mayAsk()) && (await requestCode(mobile()))
    } finally {
      isAsking = false
    }
  }

  async function requestCode(number: string) {
    if (tellsProblems && !mobilePattern.test(number)) {
      void showToast({ title: '请填写正确的手机号码' })
      return false
    }
    const sign_time = Math.floor(serverNow() / 1000)
    const sign = smsSignature(number, sign_time, settings.smsKey)
    const request = getData(apiTable.default.res_sale, 'POST', { mobile: number, type, sign_time, sign })
    const reply = await answerToTap(request)
    if (reply?.code === 0) return sendCode(number, reply.data.token)
    if (reply && tellsProblems) void showToast({ title: reply.msg ?? '' })
    return false
  }

  async function sendCode(number: string, token: string) {
    button.isSend = false
    if (!tellsProblems) countDown()
    const request = getData(apiTable.default.send_code, 'POST', { mobile: number, token })
    const reply = await answerToTap(request, { showsAtOnce: !tellsProblems })
    if (!tellsProblems) return true
    if (reply?.code === 0) countDown()
    else button.isSend = true
    if (reply?.code) void showToast({ title: reply.msg ?? '' })
    return reply?.code === 0
  }

  function countDown() {
    const readyAt = Date.now() + PAUSE * 1000
    let left = PAUSE
    const show = () => (button.code_btn_txt = countdowns[countdown](left))
    show()
    timer = setInterval(() => {
      // Whoever looks for the message in another app lets the timer rest.
      left = Math.min(left - 1, Math.ceil((readyAt - Date.now()) / 1000))
      if (left > 0) show()
      else beReady()
    }, 1000)
  }

  function beReady() {
    clearInterval(timer)
    Object.assign(button, { isSend: true, code_btn_txt: ASK })
  }

  return button
}

export type SmsCodeButton = ReturnType<typeof useSmsCode>
