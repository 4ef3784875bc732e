/*
 * Names the login, logout, password and phone model calls, of which only `app_login` types its
 * reply, as `UserInfo`.
 */
import type { UserInfo } from '../../records/userInfo'
import type { Bases } from '../endpoint'

export const passport = ({ api }: Bases) => ({
  login: api('passport/login'),
  app_login: api<UserInfo>('passport/app-login'),
  login_out: api('passport/login-out'),
  change_password: api('passport/change-password'),
  user_phone_model: api('passport/user-phone-model'),
})
