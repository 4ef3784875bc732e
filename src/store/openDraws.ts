import { getStorage, setStorage } from '@/platform/storage'
import { loginStore } from './login'

type Id = number | string

/** Turns of the prize wheel that went out, and whose outcome nobody has seen yet. Their winners come back for them. */
export const OPEN_DRAWS = 'OPEN_DRAWS'

/** The number of each draw, by user and activity. */
const read = () => getStorage<Partial<Record<string, string>>>(OPEN_DRAWS) || {}
const keyOf = (activity: Id) => `${loginStore.userId} ${activity}`

export const openDraw = (activity: Id) => read()[keyOf(activity)]

export const keepDraw = (activity: Id, draw: string) => setStorage(OPEN_DRAWS, { ...read(), [keyOf(activity)]: draw })

export function closeDraw(activity: Id) {
  const { [keyOf(activity)]: _answered, ...others } = read()
  setStorage(OPEN_DRAWS, others)
}
