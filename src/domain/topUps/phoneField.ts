import { shallowReactive } from 'vue'
import { getStorage, setStorage } from '@/platform/storage'
import { bareNumber, typedPhone } from '@/utils/phoneNumber'
import { groupedNumber, isTopUpNumber, operatorOf } from './phoneOperators'

const FULL = 11
const TYPED = 'telPhone'

/** The phone that is topped up. What was typed last is kept until the top-up has been paid. */
export function createPhoneField() {
  const field = shallowReactive({
    telPhone: '',
    operator: '',
    /** The number cannot be topped up. */
    errorTip: false,
    /** It is being typed. */
    onFocus: false,
    /** Without its gaps. */
    get number() {
      return field.telPhone.replace(/\s/g, '')
    },

    validatePhone(text: string) {
      const number = text.replace(/\s/g, '')
      field.telPhone = groupedNumber(number)
      field.operator = number && operatorOf(number)
      field.errorTip = !isTopUpNumber(number)
    },
    handleInput(text: string) {
      // One digit too many goes, not the last: somebody is correcting his number.
      if (field.number.length === FULL && bareNumber(text).length > FULL) return
      const number = typedPhone(text)
      field.telPhone = number
      if (!number) field.operator = ''
      setStorage(TYPED, number)
      if (number.length === FULL) field.handleBlur()
    },
    handleBlur() {
      field.onFocus = false
      field.validatePhone(field.telPhone)
    },
    /** Takes the user's own number unless another one was typed. */
    offer(own: string) {
      if (field.onFocus) return
      const number = bareNumber(getStorage<string>(TYPED) || own || '')
      if (number.length === FULL) field.validatePhone(number)
      else Object.assign(field, { telPhone: number, errorTip: true })
    },
  })
  return field
}
