import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { rememberFormerUser } from '@/domain/session/formerUser'
import { storedUser } from '@/domain/session/user'
import { logout } from '@/platform/customerServicePlugin'
import { emitEvent } from '@/platform/events'
import { getPages, navigateBack } from '@/platform/pages'
import { removeStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'

/** Ends the login on this phone, whatever the server and the customer service say to it. */
export async function loginOut() {
  const user = storedUser()
  void unlessLost(getData(apiTable.passport.login_out, 'GET'))
  void leaveCustomerService()
  emitEvent('refreshHomePage')
  for (const key of ['ACCESS_TOKEN', 'HEXIAO_TOKEN', 'HEXIAO_DATA', 'USER_INFO']) removeStorage(key)
  if (user) rememberFormerUser(user.id)
  loginStore.SET_USER(0)
  emitEvent('logoutSuccess')
  await leaveSettings()
}

async function leaveCustomerService() {
  try {
    const { success } = await logout()
    if (success !== 1) console.info('The customer service did not end the conversation')
  } catch (failure) {
    console.info('The customer service could not be left', failure)
  }
}

/** A change of the phone number ends on a second settings page, above pages of the user who is leaving. */
async function leaveSettings() {
  const pages = getPages()
  const first = pages.findIndex(({ route }) => route === 'pages/user/setUp/setUp')
  await navigateBack(first < 0 ? 1 : pages.length - first)
}
