import { act } from '../../levers'
import { refuse } from '../../serve'
import { users } from '../../users/user'
import type { World } from '../../world'
import { cut, mayCut } from './cutting'
import { bargainBook, bargainNamed } from './running'

/** Somebody else opens the shared link, as he would with a phone of his own. */
export const cutAsFriend = act('cut-bargain', '好友砍价', (world, { order_id }) => {
  const bargain = bargainNamed(world, Number(order_id))
  const now = world.now()
  const friend = [...users(world).values()].findLast(({ id, sample }) => sample && mayCut(bargain, id, now))
  cut(bargain, (friend ?? refuse('该砍价已结束或已到最低价')).id, now)
})

/** For the panel on the desk, where they stand above the orders. */
export function bargainsAtDesk(world: World) {
  const now = world.now()
  return [...bargainBook(world).values()]
    .filter((bargain) => mayCut(bargain, 0, now))
    .map(({ id, userId, goods }) => ({
      id,
      buyer: users(world).get(userId)?.nickname ?? '',
      goods: goods.family.name,
      state: '砍价中',
      acts: [cutAsFriend],
    }))
    .reverse()
}
