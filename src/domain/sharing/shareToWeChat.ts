import { hideLoading, showLoading } from '@/platform/loading'
import { getShareProviders, type ShareCard, type ShareProvider } from '@/platform/share'
import { showToast } from '@/platform/toast'
import { shareIosImg } from './shareImage'

export type ShareScene = ShareCard['scene']

interface SharedPage {
  title: string
  summary?: string
  href: string
  picture: string
  /** Makes the picture fit for the card, which is a thumbnail otherwise. */
  fit?: (picture: string) => Promise<string | undefined>
}

const WEB_PAGE = 0
const TEXT = 1
const PICTURE = 2

const findWeChat = async () => (await getShareProviders()).find((provider) => provider.id === 'weixin')

async function send(weChat: ShareProvider | undefined, card: ShareCard) {
  try {
    await weChat?.share(card)
    return !!weChat
  } catch (failure) {
    console.info('分享失败', failure)
    return false
  }
}

/** Answers whether the card has been shared, as it is. */
export const shareCardToWeChat = async (card: ShareCard) => send(await findWeChat(), card)

export const sharePictureToWeChat = (scene: ShareScene, imageUrl: string) => shareCardToWeChat({ scene, type: PICTURE, imageUrl })

export const shareTextToWeChat = (scene: ShareScene, summary: string) => shareCardToWeChat({ scene, type: TEXT, summary })

/**
 * Answers whether the page has been shared. Nothing happens on a phone without WeChat,
 * and how the share itself went is never told to the user.
 */
export async function shareToWeChat(scene: ShareScene, { title, summary, href, picture, fit = shareIosImg }: SharedPage) {
  const weChat = await findWeChat()
  if (!weChat) return false
  showLoading({ title: '加载中' })
  const imageUrl = await fit(picture)
  hideLoading()
  if (!imageUrl) {
    void showToast({ title: '分享图片加载失败，请稍后再试' })
    return false
  }
  return send(weChat, { scene, type: WEB_PAGE, title, summary, href, imageUrl })
}
