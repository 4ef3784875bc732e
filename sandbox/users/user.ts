import { slice, type World } from '../world'
import { sampleUsers } from './data'

export interface User {
  id: number
  mobile: string
  nickname: string
  password: string
  avatar_url: string
  /** 1 man, 2 woman, 3 not told */
  sex: 1 | 2 | 3
  birthday: string
  /** Identities at outside login services. */
  weixin?: string
  apple?: string
  is_new: 0 | 1
  /** Both 2 until the user has chosen interests or skipped the question. */
  is_hobby: 1 | 2
  is_choice_hobby: 1 | 2
  joined: number
  /** Hands orders over in a store. */
  isStaff?: true
  /** Sample users are the same in every world. */
  sample?: true
}

export const users = slice(() => new Map(sampleUsers.map((user) => [user.id, { ...user }])))

export const findUser = (world: World, fits: (user: User) => boolean) => [...users(world).values()].find(fits)

export const userOfMobile = (world: World, number: string) =>
  number ? findUser(world, ({ mobile }) => mobile === number) : undefined

export function addUser(world: World, known: Partial<User>): User {
  const id = world.nextId()
  const user: User = {
    id,
    mobile: '',
    nickname: `霁禾用户${String(id).slice(-4)}`,
    password: '',
    avatar_url: `/pictures/avatar/${id}.svg`,
    sex: 3,
    birthday: '',
    is_new: 1,
    is_hobby: 2,
    is_choice_hobby: 2,
    joined: world.now(),
    ...known,
  }
  users(world).set(id, user)
  return user
}
