/*
 * Shows five fixed medals and remembers when a user took which. The medals are constants, while a
 * user's own lie in a Map from medal id to time, kept in the world's state. The list also answers
 * without a user; the two guarded routes use his id directly.
 */
import type { Collectible } from '../../contract/records/collectible'
import { api } from '../api'
import { momentOf } from '../days'
import type { Domain } from '../domain'
import { medal } from '../pictures/medal'
import { guarded, refuse, serve, whole } from '../serve'
import { userSlice, type World } from '../world'

const collectibles: Collectible[] = [
  { id: 1, image: medal('leaf', 'leaf'), name: '本草初识', content: '一片叶子，一段千年药香。纪念与本草的第一次相遇。' },
  { id: 2, image: medal('heart', 'rose'), name: '仁心', content: '送给每一位把家人健康放在心上的人。' },
  { id: 3, image: medal('sun', 'amber'), name: '向阳', content: '早睡早起，多晒太阳。最朴素的养生，也最长久。' },
  { id: 4, image: medal('shield', 'sea'), name: '守护者', content: '为平安值守的人，值得一枚勋章。' },
  { id: 5, image: medal('moon', 'indigo'), name: '安眠', content: '愿你今晚一夜好梦。' },
]

/** When each was collected. */
const collected = userSlice(() => new Map<number, number>())

export const hasCollected = (world: World, userId: number) => collected(world, userId).size > 0

const timeOf = (at: number) => momentOf(at).slice(0, 'yyyy-mm-dd hh:mm'.length)

export const collection: Domain = {
  routes: [
    serve(api.collection.collectionList, ({ world, user }) =>
      collectibles.map((one) => {
        // Without a user this stays undefined, so the medal is sent with 0 and an empty time.
        const at = user && collected(world, user.id).get(one.id)
        return { ...one, is_collectibles: at ? 1 : 0, addtime: at ? timeOf(at) : '' }
      }),
    ),
    guarded(api.collection.myCollection, ({ world, user }) =>
      [...collected(world, user.id)]
        .toReversed()
        .map(([id, at]) => ({ ...collectibles.find((one) => one.id === id)!, addtime: timeOf(at) })),
    ),
    guarded(api.collection.addCollection, ({ world, user, body, now }) => {
      const id = body.number('id')
      // An unknown id must not get into the Map, because myCollection looks each stored id up
      // without a check.
      if (!collectibles.some((one) => one.id === id)) refuse('藏品不存在')
      const mine = collected(world, user.id)
      // A repeated call keeps the first time and place. The Map holds medals in the order they
      // were taken, which myCollection reverses to put the latest first.
      if (!mine.has(id)) mine.set(id, now)
      return whole({ code: 0, data: null, addtime: timeOf(mine.get(id)!) })
    }),
  ],
}
