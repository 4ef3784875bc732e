import { settings } from '@/settings'

/** Whether an address belongs to the companion web site that this app is set up for. */
export function isOwnSite(address: string) {
  const { origin } = new URL(settings.web_url, location.href)
  return URL.canParse(address, origin) && new URL(address, origin).origin === origin
}
