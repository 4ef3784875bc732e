/*
 * Sets a new password for the user of a mobile number against a code, and lets a repeat of the
 * request that already succeeded end in success too.
 */
import { refuse, type Call } from '../serve'
import { CODE_OVER, lastCode, missCode, useCode, type ProofCode } from '../sms/codes'
import { userOfMobile } from '../users/user'
import { slice } from '../world'

const SHORTEST = 6

/** Codes that have changed a password. Whoever has not heard of it sends the same once more. */
const spentHere = slice(() => new WeakSet<ProofCode>())

export function resetPassword({ world, body }: Call) {
  const password = body.text('password')
  if (password.length < SHORTEST) refuse('密码长度至少6位')
  if (password !== body.text('password_again')) refuse('两次输入的密码不一致')
  const mobile = body.text('mobile')
  const code = body.text('mobile_code')
  const user = userOfMobile(world, mobile)
  const last = lastCode(world, mobile)
  // For a code already spent here, null comes back only if the password sent is the one now set; a
  // different one gets CODE_OVER.
  if (last && spentHere(world).has(last)) {
    if (last.code !== code) missCode(world, mobile)
    return user?.password === password ? null : missCode(world, mobile, CODE_OVER)
  }
  const spent = useCode(world, mobile, code)
  if (!user) refuse('当前账号不存在')
  user.password = password
  spentHere(world).add(spent)
  return null
}
