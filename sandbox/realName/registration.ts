import { registrations } from '../checkout/epidemicRule'
import { refuse, type UserCall } from '../serve'
import { isMobile } from '../sms/codes'

const FEVER = 37.3

/** What nobody who may buy a restricted medicine says yes to. */
const dangers = ['is_high', 'is_abroad', 'is_together']

/** Keeps what a buyer has declared; its id opens the way for his order. */
export function register({ world, user, body }: UserCall): number {
  if (!isMobile(body.text('mobile'))) refuse('请输入正确的手机号')
  if (!body.number('district_id') || !body.text('address_detail')) refuse('请填写详细地址')
  const temperature = body.number('temperature')
  const isWell = temperature >= 30 && temperature < FEVER && body.text('symptom') === '无'
  if (!isWell || dangers.some((danger) => body.text(danger) !== '0')) refuse('根据防疫政策，暂不可购买此药品')
  const id = world.nextId()
  registrations(world, user.id).add(id)
  return id
}
