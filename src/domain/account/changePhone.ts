import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { navigateTo } from '@/platform/pages'
import { oneAtATime } from '@/utils/oneAtATime'

/** Binds a first phone number, or begins to replace the one that is bound. */
export const changePhone = oneAtATime(async () => {
  if (!clickLogin()) return
  const reply = await answerToTap(getData(apiTable.binding.check_binding, 'GET'), { leadsOn: true })
  if (reply?.code !== 0) return
  const isBound = Number(reply.data) !== 0
  await navigateTo(isBound ? '/pages/login/exchangeBinding/codeBinding' : '/pages/login/newbinding/newbinding')
})
