import { coverApp } from './appLifecycle'
import { PhoneFailure } from './failure'
import { ask } from './simulator/answers'
import { phone } from './simulator/phone'
import { handOver, type ShareCard } from './simulator/share/handOver'
import { openMiniProgram } from './simulator/share/openMiniProgram'

export type { ShareCard }

export interface ShareProvider {
  id: 'weixin'
  /** Rejects when the other app refuses or the person thinks better of it. */
  share(card: ShareCard): Promise<void>
  /** Resolves when the person is back. */
  launchMiniProgram(program: { id: string; path: string; type?: number }): Promise<void>
}

const weChat: ShareProvider = {
  id: 'weixin',
  async share(card) {
    handOver({ kind: 'share', ...card })
    const answer = await coverApp(() => ask('share', () => import('./simulator/share/SharePanel.vue'), { card }))
    if (answer !== 'sent') throw new PhoneFailure(answer === 'cancelled' ? 'share:fail cancel' : 'share:fail')
  },
  launchMiniProgram: ({ id, path }) => openMiniProgram({ host: 'weixin', id, path }),
}

/** The installed apps that the app can share to. */
export async function getShareProviders(): Promise<ShareProvider[]> {
  return phone.weChatInstalled ? [weChat] : []
}
