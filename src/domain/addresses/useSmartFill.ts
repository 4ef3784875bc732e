/*
 * Sends a pasted text to the server and writes the parts it finds into the address form it was
 * given. Nothing is saved here: the user can still look over and correct the fields.
 */
import { ref } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import type { AddressForm } from './useAddressForm'

/** Lets the server take a pasted text apart into the fields of the form. */
export function useSmartFill(form: AddressForm) {
  const intelligentFillingValue = ref('')

  const submitIntelligentFilling = oneAtATime(async () => {
    if (!clickLogin()) return
    const data = { rawString: intelligentFillingValue.value }
    const reply = await answerToTap(getData(apiTable.user.auto_address, 'POST', data))
    if (!reply) return
    // The server's message is shown for a yes and a no alike; only code 0 goes on to fill the
    // form.
    void showToast({ title: reply.msg ?? '' })
    if (reply.code !== 0) return
    const { province, city, district, lat, lng, detail, name, mobile } = reply.data
    form.address_position = { province, city, district, latitude: lat, longitude: lng }
    // These fields replace what was typed before, while address_id and addressStatus keep their
    // values.
    Object.assign(form, { detailAddress: detail, consignee: name, phone_number: mobile })
  })

  const clearIntelligentFilling = () => (intelligentFillingValue.value = '')

  return { intelligentFillingValue, submitIntelligentFilling, clearIntelligentFilling }
}
