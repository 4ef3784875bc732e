import type { UserInfo } from '../../contract/records/userInfo'
import { isDistributor } from '../distributors/standing'
import type { World } from '../world'
import type { User } from './user'

/** The user as the app may know him. */
export function userRecord(world: World, user: User, token: string): UserInfo {
  return {
    id: user.id,
    nickname: user.nickname,
    avatar_url: user.avatar_url,
    binding: user.mobile,
    access_token: token,
    is_new: user.is_new,
    is_switch_hobby: 1,
    is_hobby: user.is_hobby,
    is_choice_hobby: user.is_choice_hobby,
    is_distributor: isDistributor(world, user.id) ? 1 : 0,
    invitation: null,
  }
}
