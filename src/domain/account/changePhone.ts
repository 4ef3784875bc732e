import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin } from '@/domain/session/loginGuard'
import { navigateTo } from '@/platform/pages'
import { oneAtATime } from '@/utils/oneAtATime'

/** Binds a first phone number, or begins to replace the one that is bound. */
export const changePhone = oneAtATime(async () => {
  if (!clickLogin()) return
  const reply = await unlessLost(getData(apiTable.binding.check_binding, 'GET'))
  // The login may have ended with this very request.
  if (reply?.code !== 0) return void clickLogin()
  const isBound = Number(reply.data) !== 0
  await navigateTo(isBound ? '/pages/login/exchangeBinding/codeBinding' : '/pages/login/newbinding/newbinding')
})
