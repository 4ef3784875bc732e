import { getStorage, removeStorage, setStorage, storageInfo } from '@/platform/storage'
import { ownEntries } from '@/store/ownEntries'
import { sameId } from '@/utils/sameId'
import { storedUser } from './user'

/** Who has left the app, and under which keys the phone still keeps something of his. */
interface FormerUser {
  id: number
  keys: string[]
}

const FORMER_USER = 'FORMER_USER'

/** Belongs to the phone, the shop or the page in front, whoever uses them. */
const common = new Set([
  'agreement',
  'launchFlag',
  'version',
  'WGT_version',
  'is_apple',
  'ISIPHONEX',
  'COLOR',
  'SEARCHCOLOR',
  'START_IMG_URL',
  'ALL_CITY',
  'NAVBAR',
  'dataTrackingParams',
  ...ownEntries,
])

export function rememberFormerUser(id: number) {
  const keys = storageInfo().keys.filter((key) => !common.has(key))
  setStorage(FORMER_USER, { id, keys } satisfies FormerUser)
}

/** For what a visitor brings along before he logs in: it is no trace of whoever was here before. */
export function leaveToNextUser(key: string) {
  const former = getStorage<FormerUser>(FORMER_USER)
  if (former) setStorage(FORMER_USER, { ...former, keys: former.keys.filter((kept) => kept !== key) })
}

/** Histories and choices wait for the return of the user who left them; anybody else must not meet them. */
export function removeTracesOfOthers(id: number) {
  const present = storedUser()
  if (present) rememberFormerUser(present.id)
  const former = getStorage<FormerUser>(FORMER_USER)
  removeStorage(FORMER_USER)
  if (former && !sameId(former.id, id)) former.keys.forEach(removeStorage)
}
