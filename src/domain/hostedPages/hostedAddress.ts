import { getStorage } from '@/platform/storage'
import { getSystemInfo } from '@/platform/systemInfo'
import { settings } from '@/settings'

export const storedToken = () => getStorage<string>('ACCESS_TOKEN') || ''

/** What a page is told in its address. */
type HostedQuery = Record<string, string | number | undefined>

/** What every page of the site has to know of the phone and of who is logged in. */
export const visitorQuery = (): HostedQuery => ({
  token: storedToken(),
  statusBarHeight: getSystemInfo().statusBarHeight,
})

/** For pages that greet the user by name. The time makes every address a new one. */
export const userQuery = (): HostedQuery => ({
  ...visitorQuery(),
  userInfo: JSON.stringify(getStorage('USER_INFO') || ''),
  t: new Date().toString(),
})

/** A path of the companion site, which may bring options of its own, with further ones. */
export function hostedAddress(path: string, query: HostedQuery) {
  const fields = Object.entries(query).map(([name, value = '']) => `${name}=${encodeURIComponent(value)}`)
  return `${settings.web_url}${path}${path.includes('?') ? '&' : '?'}${fields.join('&')}`
}
