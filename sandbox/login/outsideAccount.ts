/*
 * Reads which outside service vouches for a person and under what identity, then finds the user
 * who carries that identity in the field named after the service.
 */
import { refuse } from '../serve'
import { findUser } from '../users/user'
import type { World } from '../world'

interface OutsideAccount {
  service: 'weixin' | 'apple'
  identity: string
}

const isName = (value: unknown): value is string => typeof value === 'string' && value !== ''

/** WeChat names a person in `unionid`, Apple in `user`. */
export function outsideAccount({ unionid, user }: { unionid?: unknown; user?: unknown }): OutsideAccount {
  // When both come, `unionid` wins and `user` is not looked at.
  if (isName(unionid)) return { service: 'weixin', identity: unionid }
  if (isName(user)) return { service: 'apple', identity: user }
  return refuse('授权信息无效，请重新授权')
}

export const ownerOf = (world: World, { service, identity }: OutsideAccount) =>
  findUser(world, (user) => user[service] === identity)
