import type { HostedMessage } from '@contract/wire/hostedPage'
import { checkStartTime } from '@/domain/links/dispatcher'
import { savePicture } from '@/domain/sharing/savePicture'
import { shareToWeChat, type ShareScene } from '@/domain/sharing/shareToWeChat'
import { showModal } from '@/platform/modal'

const isScene = (scene = ''): scene is ShareScene => /^WXScene(Session|Timeline)$/.test(scene)

interface Host {
  back: () => void
  /** Tells the page something. */
  tell: (action: string, data: unknown) => void
}

/** What the platform's own pages may ask of the app around them. */
export const hostedActions = ({ back, tell }: Host): Record<string, (message: HostedMessage) => void> => ({
  back,
  jumpPage: ({ url }) => void (url && checkStartTime(url)),

  async savePicture({ imgUrl = '' }) {
    const reached = await savePicture(imgUrl, { title: '保存成功，请到手机相册查看' })
    if (reached !== 'saved') void showModal({ content: '保存到相册失败', showCancel: false })
    tell('modal', true)
  },

  share({ scene, img = '', title = '', summary, href = '' }) {
    if (isScene(scene)) void shareToWeChat(scene, { title, summary, href, picture: img })
  },
})
