import { distributionFlags } from '../../contract/wire/distribution'
import type { User } from '../users/user'
import type { World } from '../world'
import { promotion } from './promoters'
import { sharerToken } from './tokens'

/** A page of the app as the user shares it; whoever comes by a promoter's link is tied to him. */
export function sharedLink(world: World, user: User | undefined, path: string, query: Record<string, string | number> = {}) {
  const distribution_flag = user && distributionFlags[promotion(world, user.id).type]
  const promoter = distribution_flag && { distribution_flag, distribution_token: sharerToken(world, user, 'promoter') }
  const fields = Object.entries({ ...query, share_type: 1, ...promoter })
  return `${path}?${fields.map(([name, value]) => `${name}=${value}`).join('&')}`
}
