import type { HealthNav } from '@contract/records/work'
import { getSystemInfo } from '@/platform/systemInfo'
import { compareVersion } from '@/utils/compareVersion'

export const LATEST = 98
export const FOLLOWED = 99
export const SQUARE = 100

/** From this version on, the latest works have no tab of their own. */
const WITHOUT_LATEST = '2.0.9'

export function shownNavs(told: HealthNav[], appVersion = getSystemInfo().appVersion) {
  const navs = told.map((nav) => ({ ...nav, id: Number(nav.id) }))
  return compareVersion(appVersion, WITHOUT_LATEST) < 0 ? navs : navs.filter(({ id }) => id !== LATEST)
}

/** The latest works, else the first ordinary ones; the server lists them after the special feeds. */
export function firstNav(navs: HealthNav[]) {
  const latest = navs.find(({ id }) => id === LATEST)
  const special = navs.filter(({ id }) => id === FOLLOWED || id === SQUARE).length
  return latest ?? navs[special] ?? navs[0]
}
