import { api } from '../api'
import type { Domain } from '../domains'
import { refuse, serve, type Call } from '../serve'
import { useCode } from '../sms/codes'
import { endLogin, openLogin } from '../users/sessions'
import { addUser, findUser, type User } from '../users/user'
import { userRecord } from '../users/userRecord'

/** The kind of login shows in the fields that came. */
function whoLogsIn(call: Call): User {
  const { body } = call
  if (body.has('user_data')) return byOutsideAccount(call)
  return body.has('mobile_code') ? byCode(call) : byPassword(call)
}

function byCode({ world, body }: Call): User {
  const mobile = body.text('mobile')
  useCode(world, mobile, body.text('mobile_code'))
  return findUser(world, (user) => user.mobile === mobile) ?? addUser(world, { mobile })
}

function byPassword({ world, body }: Call): User {
  const account = body.text('mobile')
  const user = account && findUser(world, ({ mobile, nickname }) => mobile === account || nickname === account)
  if (!user) refuse('当前账号不存在', 3)
  if (!user.password || user.password !== body.text('password')) refuse('账号或密码不正确')
  return user
}

function byOutsideAccount({ world, body }: Call): User {
  const identity = outsideIdentity(body.json('user_data', {}))
  const user = findUser(world, (known) => known.weixin === identity || known.apple === identity)
  if (!user?.mobile) refuse('请绑定手机号', 2)
  return user
}

/** The authorisation services name the user in a field of their own. */
export function outsideIdentity(authorisation: { openid?: unknown; unionid?: unknown; user?: unknown }): string {
  const identity = authorisation.unionid ?? authorisation.openid ?? authorisation.user
  return typeof identity === 'string' && identity ? identity : refuse('授权信息无效，请重新授权')
}

export const login: Domain = {
  routes: [
    serve(api.passport.app_login, (call) => {
      const user = whoLogsIn(call)
      const record = userRecord(user, openLogin(call.world, user))
      user.is_new = 0
      return record
    }),
    serve(api.passport.login_out, ({ world, token }) => {
      endLogin(world, token)
      return null
    }),
    serve(api.default.loginFlag, () => ({ flag: 1 })),
  ],
}
