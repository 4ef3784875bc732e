import { refuse, type Call } from '../serve'
import { useCode } from '../sms/codes'
import { userOfMobile } from '../users/user'

const SHORTEST = 6

export function resetPassword({ world, body }: Call) {
  const password = body.text('password')
  if (password.length < SHORTEST) refuse('密码长度至少6位')
  if (password !== body.text('password_again')) refuse('两次输入的密码不一致')
  const mobile = body.text('mobile')
  useCode(world, mobile, body.text('mobile_code'))
  const user = userOfMobile(world, mobile)
  if (!user) refuse('当前账号不存在')
  user.password = password
  return null
}
