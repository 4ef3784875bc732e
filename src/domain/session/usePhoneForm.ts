/*
 * Holds a phone number and its SMS code, and decides when a code may be asked for and when the
 * button works. Each input handler writes to `form` and refreshes the hint or the button. With
 * `isFirst`, a code may be asked for without a look at the number here; otherwise `isUsable` must
 * first approve it.
 */
import { reactive } from 'vue'
import { mobilePattern } from '@/utils/phoneNumber'
import { bindPhone, isFreePhone } from './phoneBinding'
import { useSmsCode } from './smsCode'

/** The number that an account gets: its first one, or one in place of the old. */
export function usePhoneForm({ isFirst }: { isFirst: boolean }) {
  const form = reactive({
    phone_number: '',
    cerification_code: '',
    phone_err: false,
    phone_hint: '',
    isDisabled: true,
    isBusy: false,
  })
  const sms = useSmsCode({ mobile: () => form.phone_number, countdown: 'atOnce', mayAsk: () => isFirst || isUsable() })

  function hint(text: string) {
    form.phone_err = true
    form.phone_hint = text
  }

  function updateButton() {
    form.isDisabled = !form.phone_number || !form.cerification_code || form.phone_err
  }

  function phoneNumber(text: string) {
    form.phone_number = text
    form.phone_err = false
    // An emptied field counts as wrong only for a first number; when replacing one it just
    // disables the button.
    if (!mobilePattern.test(text) && (text || isFirst)) hint('请输入正确的手机号')
    if (!isFirst) updateButton()
  }

  function cerificationCode(text: string) {
    form.cerification_code = text
    updateButton()
  }

  async function isUsable() {
    form.phone_err = false
    const isNumber = mobilePattern.test(form.phone_number)
    const isFree = isNumber && (await isFreePhone(form.phone_number))
    if (!isNumber) hint('请输入正确的手机号')
    else if (isFree === false) hint('该手机号已被绑定')
    updateButton()
    // The hint is read again because the number may have been edited into a wrong one during the
    // request.
    return !!isFree && !form.phone_err
  }

  async function bind() {
    form.isBusy = true
    await bindPhone(form.phone_number, form.cerification_code)
    form.isBusy = false
  }

  return { form, sms, phoneNumber, cerificationCode, bind }
}
