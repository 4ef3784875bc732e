import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin } from '@/domain/session/loginGuard'
import { navigateTo } from '@/platform/pages'

/** Binds a first phone number, or begins to replace the one that is bound. */
export async function changePhone() {
  if (!clickLogin()) return
  const reply = await unlessLost(getData(apiTable.binding.check_binding, 'GET'))
  if (reply?.code !== 0) return
  const isBound = Number(reply.data) !== 0
  await navigateTo(isBound ? '/pages/login/exchangeBinding/codeBinding' : '/pages/login/newbinding/newbinding')
}
