import { getShareProviders, type ShareCard } from '@/platform/share'
import { shareIosImg } from './shareImage'

export interface SharedPage {
  title: string
  summary?: string
  href: string
  /** Shrunk on the way. */
  picture: string
}

const WEB_PAGE = 0

/** Nothing happens on a phone without WeChat; how a share went is never told to the user. */
export async function shareToWeChat(scene: ShareCard['scene'], { title, summary, href, picture }: SharedPage) {
  const weChat = (await getShareProviders()).find((provider) => provider.id === 'weixin')
  if (!weChat) return
  try {
    const imageUrl = await shareIosImg(picture)
    await weChat.share({ scene, type: WEB_PAGE, title, summary, href, imageUrl })
  } catch (failure) {
    console.info('分享失败', failure)
  }
}
