import type { JumpLink } from '@contract/records/jumpLink'
import { emitEvent } from '@/platform/events'
import { navigateTo, redirectTo, switchTab, type OpenOptions } from '@/platform/pages'
import { firstPages } from '@/registry/firstPages'
import { getUrlParam } from './getUrlParam'

const tabs = new Set(firstPages.filter((page) => page.tab).map((page) => page.path))

const pathOf = (url: string) => url.split('?')[0]!.replace(/^\/+/, '')

/** Few links lead out of the app, so the way there comes with the tap. */
export async function openMiniProgram({ appId = '', path = '' }: JumpLink) {
  const { launchMiniProgram } = await import('./miniPrograms')
  await launchMiniProgram(appId, path)
}

/** Opens a link that needs no check any more. */
export async function jumpPage(url: string, link?: JumpLink & OpenOptions) {
  if (link?.page_name === '小程序') return openMiniProgram(link)
  if (!url) return
  if (tabs.has(pathOf(url))) {
    announcePromotion(url)
    await switchTab(url)
  } else if (link?.openType === 'redirect') {
    await redirectTo(url)
  } else {
    await navigateTo(url, { waits: link?.waits })
  }
}

/** The home page binds the user to the promoter whose link brought him. */
export function announcePromotion(url: string) {
  const distribution_flag = getUrlParam(url, 'distribution_flag')
  if (pathOf(url) !== 'pages/index/index' || !distribution_flag) return
  emitEvent('promotionFlag', { distribution_flag, distribution_token: getUrlParam(url, 'distribution_token') })
}
