import type { HiddenLists } from '../../contract/records/author'
import { verifiedBadge } from '../pictures/icons'
import { users } from '../users/user'
import { userSlice, type World } from '../world'
import { authorSamples, backgrounds, platform, type AuthorSample } from './data/authors'

/** Somebody as the health pages name him. */
interface Person {
  id: number
  name: string
  avatar: string
  badge: string
  /** What he is certified as. */
  titles: string[]
  labels: string[]
  isRobot: 0 | 1
}

const PLATFORM = 0

/**
 * The badge hangs on the titles alone: labels without a title bring none.
 */
const certified = ({ titles = [], labels = [], isRobot }: Partial<AuthorSample>) => ({
  badge: titles.length ? verifiedBadge : '',
  titles,
  labels,
  isRobot: isRobot ? (1 as const) : (0 as const),
})

export function personOf(world: World, id: number): Person | undefined {
  if (id === PLATFORM) return { id, name: platform.name, avatar: platform.avatar, ...certified(platform) }
  const user = users(world).get(id)
  // The samples are looked up only once the user is found, so a sample does not keep alive a user
  // who is gone.
  return user && { id, name: user.nickname, avatar: user.avatar_url, ...certified(authorSamples[id] ?? {}) }
}

/** Works of users who are gone stay readable. */
export const authorOf = (world: World, id: number): Person =>
  personOf(world, id) ?? { id, name: '已注销用户', avatar: '/pictures/avatar/guest.svg', ...certified({}) }

interface Home {
  intro: string
  background: string
  hidden: HiddenLists
}

/** What an author has made of his home. */
export const homeOf = userSlice((_world, userId): Home => {
  const { intro = '', background = 0, hides } = userId === PLATFORM ? platform : (authorSamples[userId] ?? {})
  // 1 means hidden and 2 shown. A sample hides one list at most: with hides 'likes',
  // is_hide_health_give is 1 and the other two are 2.
  const hidden = (list: AuthorSample['hides']) => (hides === list ? 1 : 2)
  return {
    intro,
    background: backgrounds[background].address,
    hidden: {
      is_hide_health_works: hidden('works'),
      is_hide_health_collection: hidden('collects'),
      is_hide_health_give: hidden('likes'),
    },
  }
})
