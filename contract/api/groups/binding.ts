import type { Bases } from '../endpoint'

export const binding = ({ api }: Bases) => ({
  get_user_phone: api('user/get-user-phone'),
  user_opent_id: api('user/user-opent-id'),
  phone_is_exit: api('passport/phone-is-exit'),
  check_binding: api('user/check-is-binding-phone'),
  password_binding: api('passport/binding-phone-by-password'),
  no_phone_binding: api('user/binding-phone'),
  old_phone_sure: api('user/phone-replace-to-new-one'),
  new_phone_binding: api('user/phone-replace-to-new-two'),
})
