/*
 * Turns a user record from the server into the login state of the app. What concerns the former
 * user is settled first, then storage and login store are filled, and only then are listeners told
 * and the user led on.
 */
import type { UserInfo } from '@contract/records/userInfo'
import { setServiceUser } from '@/domain/customerService/chat'
import { cartNum } from '@/domain/goods/cartCount'
import { goPlant } from '@/domain/launch/farmInvitation'
import { unlessLost } from '@/domain/server/unlessLost'
import { addToPresentView } from '@/domain/tracking/statistics'
import { emitEvent } from '@/platform/events'
import { reLaunch } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'
import { closeFormerPages } from './formerPages'
import { removeTracesOfOthers } from './formerUser'

/** Makes the whole app count this user as logged in, leads him on and counts his cart. */
export async function finishLogin(user: UserInfo, goOn: (user: UserInfo) => unknown) {
  // Needs the login store as it was: after SET_USER the former user would pass for the new one and
  // his pages would stay open.
  const anew = await closeFormerPages(Number(user.id))
  // Comes before the writes below, since the keys it deletes for another user may bear the same
  // names.
  removeTracesOfOthers(user.id)
  addToPresentView({ user_id: user.id, user_type: user.is_new, is_login: 1 })
  setStorage('USER_INFO', user)
  setStorage('ACCESS_TOKEN', user.access_token)
  setStorage('is_new', user.is_new)
  loginStore.SET_USER(Number(user.id))
  void setServiceUser(user, { afterLogin: true })
  emitEvent('loginSuccess')
  await (anew ? reLaunch(anew) : goOn(user))
  goPlant()
  void unlessLost(cartNum())
}
