import type { FollowedShop } from '../../contract/records/favourites'
import { api } from '../api'
import { pageOf } from '../paging'
import { shopLogo } from '../pictures/logos'
import { guarded, refuse, type UserCall } from '../serve'
import { stores } from '../stores/data'
import { userSlice } from '../world'
import { shops } from './data'

const PAGE = 20
const CLOSED = 2

/** Of `type`: partner shops, and the brand's own stores. */
const STORES = 2

const known: FollowedShop[] = [
  ...shops.map(({ id, logo, name, score, fictitious_follow }) => ({ id, logo, name, score, fictitious_follow, open_lock: 1 })),
  { id: 7, logo: shopLogo('晚禾', 'slate'), name: '晚禾茶饮铺', score: 4, fictitious_follow: 860, open_lock: CLOSED },
  ...stores.map(({ id, name, address }) => ({
    id,
    logo: shopLogo('霁禾', 'leaf'),
    name,
    score: 5,
    fictitious_follow: 300 + (id % 7) * 140,
    open_lock: 1,
    address,
  })),
]

const isStore = ({ address }: FollowedShop) => !!address

const samples: Record<number, number[]> = {
  1001: [7, 1, 4, 9001, 9000],
  1002: [3],
  1003: [6, 5, 3, 2, 1, 9002],
}

/** Ids of shops and stores, the newest last. */
export const followedShops = userSlice((_world, userId) => new Set(samples[userId]))

const named = ({ body }: UserCall) => known.find(({ id }) => id === body.number('mch_id')) ?? refuse('店铺不存在')

export const following = [
  guarded(api.user.mch_follow_list, ({ world, user, query }) => {
    const wantsStores = query.number('type') === STORES
    const followed = [...followedShops(world, user.id)].reverse().map((id) => known.find((shop) => shop.id === id)!)
    return pageOf(followed.filter((shop) => isStore(shop) === wantsStores), query, PAGE)
  }),
  guarded(api.shop.shop_follow, (call) => {
    followedShops(call.world, call.user.id).add(Number(named(call).id))
    return null
  }),
  guarded(api.shop.un_follow, (call) => {
    followedShops(call.world, call.user.id).delete(Number(named(call).id))
    return null
  }),
]
