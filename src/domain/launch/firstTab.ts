import type { NavEntry } from '@contract/records/jumpLink'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { switchTab } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import { globalData } from '@/store/globalData'

const KEY = 'NAVBAR'
/** In ms. */
const FRESH = 5000

let cameAt = -Infinity

/** The tab bar as it last came, which also lets the app start without a network. */
export const knownNavbar = () => (globalData.tabBar.length ? globalData.tabBar : getStorage<NavEntry[]>(KEY) || [])

/** The entries of the tab bar; undefined when the server refuses them. */
export async function fetchNavbar() {
  const { code, data } = await getData_silent(apiTable.default.navbar, 'POST', { is_app: 1 })
  if (code !== 0 || !data?.navs) return undefined
  globalData.tabBar = data.navs
  setStorage(KEY, data.navs)
  cameAt = Date.now()
  return data.navs
}

/** The first tab follows so closely on the start page that it need not ask again. */
export const isNavbarFresh = () => Date.now() - cameAt < FRESH

/** Answers whether the user got there. */
export async function goFirstTab() {
  const [first] = knownNavbar().length ? knownNavbar() : ((await unlessLost(fetchNavbar())) ?? [])
  return !!first && (await switchTab(first.url)).ok
}
