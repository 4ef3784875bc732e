import type { HostedMessage } from '@contract/wire/hostedPage'
import { checkStartTime } from '@/domain/links/dispatcher'
import { savePicture } from '@/domain/sharing/savePicture'
import { shareCardToWeChat, shareToWeChat, type ShareScene } from '@/domain/sharing/shareToWeChat'
import { showModal } from '@/platform/modal'

const isScene = (scene = ''): scene is ShareScene => /^WXScene(Session|Timeline)$/.test(scene)

export type HostedAction = (message: HostedMessage) => void

interface Host {
  back: () => void
  /** Tells the page something. */
  tell: (action: string, data: unknown) => void
  /** Said when a picture has reached the album. */
  saved?: string
  share?: HostedAction
}

const sharePage: HostedAction = ({ scene, img = '', title = '', summary, href = '' }) => {
  if (isScene(scene)) void shareToWeChat(scene, { title, summary, href, picture: img })
}

/** Passes on whatever kind of thing the page names, as it is. */
export const shareAnything: HostedAction = ({ scene, type = 0, img: imageUrl, title, summary, href, mediaUrl, miniProgram }) => {
  if (isScene(scene)) void shareCardToWeChat({ scene, type, imageUrl, title, summary, href, mediaUrl, miniProgram })
}

/** What the platform's own pages may ask of the app around them. */
export const hostedActions = ({
  back,
  tell,
  saved = '保存成功，请到手机相册查看',
  share = sharePage,
}: Host): Record<string, HostedAction> => ({
  back,
  jumpPage: ({ url }) => void (url && checkStartTime(url)),

  async savePicture({ imgUrl = '' }) {
    const reached = await savePicture(imgUrl, { title: saved })
    if (reached !== 'saved') void showModal({ content: '保存到相册失败', showCancel: false })
    tell('modal', true)
  },

  share,
})
