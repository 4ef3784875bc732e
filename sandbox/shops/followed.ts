/*
 * Keeps which shops and stores a user follows, as one set of ids for both kinds. The list route
 * looks the ids up again at each request, so a shop that has closed since shows as closed.
 * Following and unfollowing first check that the id exists, then change the set.
 */
import type { FollowedShop } from '../../contract/records/favourites'
import { api } from '../api'
import { pageOf } from '../paging'
import { shopLogo } from '../pictures/logos'
import { guarded, refuse, type UserCall } from '../serve'
import { stores } from '../stores/data'
import { userSlice, type World } from '../world'
import { findShop } from './shops'

const PAGE = 20
const CLOSED = 2

/** Of `type`: partner shops, and the brand's own stores. */
const STORES = 2

/**
 * The follower count comes from the id, so it stays the same between requests: 9001 leaves 6 when
 * divided by 7, which gives 300 + 840 = 1140.
 */
const ownStores: FollowedShop[] = stores.map(({ id, name, address }) => ({
  id,
  logo: shopLogo('霁禾', 'leaf'),
  name,
  score: 5,
  fictitious_follow: 300 + (id % 7) * 140,
  open_lock: 1,
  address,
}))

/**
 * Partner shops are looked up first, so a store must not share an id with one. The address is left
 * off a shop on purpose, since isStore goes by it.
 */
function findFollowed(world: World, id: number): FollowedShop | undefined {
  const shop = findShop(world, id)
  if (!shop) return ownStores.find((store) => store.id === id)
  const { logo, name, score, fictitious_follow, isClosed } = shop
  return { id, logo, name, score, fictitious_follow, open_lock: isClosed ? CLOSED : 1 }
}

const isStore = ({ address }: FollowedShop) => !!address

/**
 * By user id. Anybody who isn't listed starts with an empty set.
 */
const samples: Record<number, number[]> = {
  1001: [7, 1, 4, 9001, 9000],
  1002: [3],
  1003: [6, 5, 3, 2, 1, 9002],
}

/** Ids of shops and stores, the newest last. */
export const followedShops = userSlice((_world, userId) => new Set(samples[userId]))

const named = ({ world, body }: UserCall) => findFollowed(world, body.number('mch_id')) ?? refuse('店铺不存在')

export const following = [
  guarded(api.user.mch_follow_list, ({ world, user, query }) => {
    const wantsStores = query.number('type') === STORES
    // Copied before reversing, as a set has no order to turn round. Ids that no longer lead
    // anywhere drop out here.
    const followed = [...followedShops(world, user.id)].reverse().flatMap((id) => findFollowed(world, id) ?? [])
    return pageOf(followed.filter((shop) => isStore(shop) === wantsStores), query, PAGE)
  }),
  guarded(api.shop.shop_follow, (call) => {
    // Adding an id that is already there keeps its old place in the list.
    followedShops(call.world, call.user.id).add(Number(named(call).id))
    return null
  }),
  guarded(api.shop.un_follow, (call) => {
    followedShops(call.world, call.user.id).delete(Number(named(call).id))
    return null
  }),
]
