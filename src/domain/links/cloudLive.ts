import { ref } from 'vue'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { storedUser } from '@/domain/session/user'
import type { PageOptions } from '@/platform/pages'
import { settings } from '@/settings'
import { globalData } from '@/store/globalData'
import { decoded } from '@/utils/decoded'
import { getUrlParam } from './getUrlParam'
import { isOwnSite } from './ownSite'

/** The address of a room, which greets its viewer by name below the phone's clock. Only our own site is told who comes. */
export function roomFor(address: string) {
  if (!isOwnSite(address)) return address
  const user = storedUser()
  const viewer = {
    userId: String(user?.id ?? ''),
    nickname: user?.nickname ?? '',
    statusBarHeight: String(globalData.statusBarHeight),
  }
  // A link that was made for somebody else names him.
  const isHis = optionOf(address, 'userId') === viewer.userId
  const room = isHis ? address : address.replace(/&(userId|nickname)=[^&]*/g, '')
  const missing = Object.entries(viewer).filter(([name]) => !optionOf(room, name))
  const query = missing.map(([name, value]) => `&${name}=${encodeURIComponent(value)}`).join('')
  return room + (room.includes('?') ? query : query.replace('&', '?'))
}

/** The room of a page's link, for whoever looks at the page now. */
export function useRoom({ type, url }: PageOptions) {
  const room = ref('')
  const open = () => void (room.value = type === '5' && url ? roomFor(url) : '')
  open()
  onOtherViewer(open)
  return room
}

/** The page that shows a cloud live room of the companion web site. */
export function cloudLivePage(link: string) {
  const [url, secretKey] = ['live_url', 'secret_key'].map((name) => encodeURIComponent(decoded(getUrlParam(link, name))))
  const room = roomFor(`${settings.web_url}pages/hsyLive/app?url=${url}&secretKey=${secretKey}`)
  return `/pages/lumoraWebview/live?type=5&url=${encodeURIComponent(room)}`
}

/** The site's pages stand behind a "#". */
const optionOf = (room: string, name: string) => decoded(getUrlParam(room.slice(room.indexOf('#') + 1), name))

/** What a room's page plays, for a window that plays it without the page. */
export const streamOf = (room: string) => optionOf(room, 'url')
