/*
 * Checks the login fields before anything is sent and returns the first problem, with the field it
 * belongs to and the text to show. Every kind of login needs the terms agreed to; WeChat and Apple
 * need nothing more here.
 */
import { mobilePattern } from '@/utils/phoneNumber'

export enum LoginType {
  Code = 1,
  Password = 2,
  WeChat = 3,
  Apple = 4,
}

export interface LoginFields {
  /** A mobile number; with a password also a user name. */
  phone_number: string
  cerification_code: string
  user_password: string
  /** The terms are agreed to. */
  check: boolean
}

interface LoginProblem {
  field: keyof LoginFields
  text: string
}

const SHORTEST = 6

/** What keeps a login from being sent. */
export function loginProblem(type: LoginType, fields: LoginFields): LoginProblem | undefined {
  const { phone_number, cerification_code, user_password, check } = fields
  if (!check) return { field: 'check', text: '请勾选同意用户协议与隐私权政策' }
  const isMobile = mobilePattern.test(phone_number)
  if (type === LoginType.Code) {
    if (!isMobile) return { field: 'phone_number', text: '请填写正确的手机号码' }
    if (cerification_code.length < SHORTEST) return { field: 'cerification_code', text: '请填写正确的验证码' }
  }
  if (type === LoginType.Password) {
    // 'anna' converts to NaN and passes as a user name. '12345' converts to a number and must
    // match mobilePattern, and so must an empty field, which converts to 0.
    const isUserName = Number.isNaN(Number(phone_number))
    if (!isUserName && !isMobile) return { field: 'phone_number', text: '请填写正确的手机号' }
    if (user_password.length < SHORTEST) return { field: 'user_password', text: '请填写正确的密码' }
  }
}
