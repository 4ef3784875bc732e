import { getStorage, setStorage } from '@/platform/storage'
import { loginStore } from './login'

/** The watch of each user of this phone, who would otherwise have to pair it again after every other login. */
export const OWN_WATCHES = 'OWN_WATCHES'

const read = () => getStorage<Partial<Record<string, unknown>>>(OWN_WATCHES) || {}

export const ownWatch = <Watch>() => read()[loginStore.userId] as Watch | undefined

export const keepOwnWatch = (watch: unknown) => setStorage(OWN_WATCHES, { ...read(), [loginStore.userId]: watch })
