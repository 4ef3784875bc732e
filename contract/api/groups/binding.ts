import type { PayoutAccount } from '../../records/prize'
import type { Bases } from '../endpoint'

export const binding = ({ api }: Bases) => ({
  get_user_phone: api<string>('user/get-user-phone'),
  /** The WeChat account that cash is paid out to. */
  user_opent_id: api<unknown, { user_red_info: PayoutAccount }>('user/user-opent-id'),
  /** 0 for a number that somebody has bound. */
  phone_is_exit: api<number>('passport/phone-is-exit'),
  /** 0 for a user without a phone number. */
  check_binding: api<number>('user/check-is-binding-phone'),
  password_binding: api('passport/binding-phone-by-password'),
  no_phone_binding: api('user/binding-phone'),
  old_phone_sure: api<{ is_continue: number }>('user/phone-replace-to-new-one'),
  new_phone_binding: api('user/phone-replace-to-new-two'),
})
