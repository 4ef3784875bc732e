import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { switchTab } from '@/platform/pages'

let firstTab = ''

/** The entries of the tab bar; undefined when the server refuses them. */
export async function fetchNavbar() {
  const { code, data } = await getData_silent(apiTable.default.navbar, 'POST', { is_app: 1 })
  if (code !== 0) return undefined
  firstTab = data.navs[0]?.url ?? ''
  return data.navs
}

/** Answers whether the user got there. */
export async function goFirstTab() {
  if (!firstTab) await unlessLost(fetchNavbar())
  return !!firstTab && (await switchTab(firstTab)).ok
}
