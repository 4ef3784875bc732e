import type { WeChatAuthorisation, AppleAuthorisation } from '@/platform/oauth'
import { getClientId } from '@/platform/push'
import { globalData } from '@/store/globalData'
import { LoginType, type LoginFields } from './loginChecks'

export type AuthResult = WeChatAuthorisation | AppleAuthorisation

/** Where the login comes from. */
export const device = () => ({
  app_source: globalData.brand.toLowerCase() === 'apple' ? 'ios' : 'android',
  clientid: getClientId(),
})

/** The server tells the kind of login from the fields that it gets. */
export function credentials(type: LoginType, fields: LoginFields, auth_result?: AuthResult) {
  const mobile = fields.phone_number
  if (type === LoginType.Code) return { mobile, mobile_code: fields.cerification_code }
  if (type === LoginType.Password) return { mobile, password: fields.user_password }
  return { user_data: auth_result }
}
