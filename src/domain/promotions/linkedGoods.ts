import { sceneDecode } from '@contract/wire/scene'
import { leaveToNextUser } from '@/domain/session/formerUser'
import type { PageOptions } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'

const REFERRER = 'UID'

/** Whoever shared the goods that brought the buyer here. */
export const referrer = () => getStorage<string>(REFERRER) || undefined

/** The goods that a link or a poster's code names. Who shared them is remembered for what is bought from then on. */
export function linkedGoods({ id, uid, scene = '' }: PageOptions) {
  const shared = sceneDecode(scene)
  const referrer = uid && uid !== 'undefined' ? uid : shared.uid
  if (referrer) {
    setStorage(REFERRER, referrer)
    leaveToNextUser(REFERRER)
  }
  return id || shared.id || ''
}
