/*
 * Replaces the phone number of a logged-in user in two steps. He proves himself with a code for
 * the old number or with his password, which `confirmChange` notes for this login for ten minutes;
 * then he binds the new number with a code of its own.
 */
import { api } from '../api'
import './serviceCode'
import type { Domain } from '../domain'
import { guarded, refuse } from '../serve'
import { useCode } from '../sms/codes'
import { userOfMobile } from '../users/user'
import { confirmChange, endChange, mayChange } from './confirmedChanges'

export const binding: Domain = {
  routes: [
    guarded(api.binding.check_binding, ({ user }) => (user.mobile ? 1 : 0)),
    guarded(api.binding.get_user_phone, ({ user }) => user.mobile),
    guarded(api.binding.phone_is_exit, ({ world, query }) => (userOfMobile(world, query.text('mobile')) ? 0 : 1)),
    guarded(api.binding.old_phone_sure, (call) => {
      const { world, user, body } = call
      if (body.text('phone') !== user.mobile) refuse('手机号与当前绑定的不一致')
      // Whoever asks again has not heard the answer.
      if (!mayChange(call)) useCode(world, user.mobile, body.text('code'))
      confirmChange(call)
      return { is_continue: 1 }
    }),
    guarded(api.binding.password_binding, (call) => {
      const { user, body } = call
      // Without a stored password this way is closed, so an empty entry cannot match.
      if (!user.password || body.text('password') !== user.password) refuse('登录密码不正确')
      confirmChange(call)
      return null
    }),
    guarded(api.binding.new_phone_binding, (call) => {
      const { world, user, body } = call
      const phone = body.text('phone')
      if (phone && phone === user.mobile) return null
      // An account without a number has nothing to prove and goes straight on.
      if (user.mobile && !mayChange(call)) refuse('请先验证原手机号或登录密码')
      if (userOfMobile(world, phone)) refuse('该手机号已被绑定')
      useCode(world, phone, body.text('code'))
      // One proof covers one replacement.
      endChange(call)
      user.mobile = phone
      return null
    }),
  ],
}
