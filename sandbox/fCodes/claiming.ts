import { refuse, type Call } from '../serve'
import { useCode } from '../sms/codes'
import { userOfMobile } from '../users/user'
import { slice } from '../world'
import { issue } from './codes'
import { topics } from './data'

export const topicNamed = (id: number) => topics.find((topic) => topic.id === id) ?? refuse('活动不存在或已结束')

/** Which SMS code each number has claimed with, by topic. */
const claims = slice(() => new Map<string, string>())

/** Each number gets one code a topic. Whoever asks again with the same SMS code has missed the answer. */
export function claim({ world, body }: Call) {
  const topic = topicNamed(body.number('subject_id'))
  const [mobile, proof] = [body.text('mobile'), body.text('mobile_code')]
  const known = claims(world).get(`${topic.id} ${mobile}`)
  if (known && known === proof) return null
  useCode(world, mobile, proof)
  if (known) refuse('该手机号已领取过F码')
  const user = userOfMobile(world, mobile)
  issue(world, topic, user ? { userId: user.id } : { mobile })
  claims(world).set(`${topic.id} ${mobile}`, proof)
  return null
}
