import { storedUser } from '@/domain/session/user'
import { settings } from '@/settings'
import { globalData } from '@/store/globalData'
import { decoded } from '@/utils/decoded'
import { getUrlParam } from './getUrlParam'

/** The page that shows a cloud live room of the companion web site. */
export function cloudLivePage(url: string) {
  const user = storedUser()
  const options = {
    url: decoded(getUrlParam(url, 'live_url')),
    secretKey: decoded(getUrlParam(url, 'secret_key')),
    userId: String(user?.id ?? ''),
    nickname: user?.nickname ?? '',
    statusBarHeight: String(globalData.statusBarHeight),
  }
  const query = Object.entries(options).map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
  const room = `${settings.web_url}pages/hsyLive/app?${query.join('&')}`
  return `/pages/lumoraWebview/live?type=5&url=${encodeURIComponent(room)}`
}

/** What a room's page plays, for a window that plays it without the page. */
export const streamOf = (room: string) => decoded(getUrlParam(room.slice(room.indexOf('#') + 1), 'url'))
