import { LOGIN_ENDED, type Reply } from '@contract/api/endpoint'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { navigateTo, topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { clickLogin } from './loginGuard'
import { changeStoredUser } from './user'

const NEW_NUMBER = '/pages/login/exchangeBinding/exchangeBinding'

const toNextStep = { showsAtOnce: true, leadsOn: true }

/** The user holds the old number; the server remembers it for the next step. */
export async function confirmByCode(phone: string, code: string) {
  const reply = await answerToTap(getData(apiTable.binding.old_phone_sure, 'POST', { phone, code }), toNextStep)
  await goOn(reply, reply?.code === 0 && Number(reply.data.is_continue) === 1)
}

export async function confirmByPassword(password: string) {
  if (!clickLogin()) return
  const reply = await answerToTap(getData(apiTable.binding.password_binding, 'POST', { password }), toNextStep)
  await goOn(reply, reply?.code === 0)
}

async function goOn(reply: Reply | undefined, isConfirmed: boolean) {
  if (isConfirmed) await navigateTo(NEW_NUMBER)
  else if (reply) void showToast({ title: reply.msg ?? '' })
}

export async function bindPhone(phone: string, code: string) {
  if (!clickLogin()) return
  const page = topPage()
  const reply = await answerToTap(getData(apiTable.binding.new_phone_binding, 'POST', { phone, code }), { showsAtOnce: true })
  if (reply?.code !== 0) return void (reply && showToast({ title: reply.msg ?? '' }))
  changeStoredUser({ binding: phone })
  void showToast({ title: '绑定成功' })
  if (topPage() === page) await navigateTo('/pages/user/setUp/setUp')
}

/**
 * False for a number that another account has bound, undefined once the login has ended. Any other trouble counts as
 * free, since the server checks again.
 */
export async function isFreePhone(mobile: string) {
  const reply = await answerToTap(getData(apiTable.binding.phone_is_exit, 'GET', { mobile }))
  return reply?.code === LOGIN_ENDED ? undefined : !(reply?.code === 0 && String(reply.data) === '0')
}
