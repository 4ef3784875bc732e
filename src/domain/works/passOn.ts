import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { sharePictureToWeChat, type ShareScene } from '@/domain/sharing/shareToWeChat'
import { setClipboard } from '@/platform/clipboard'

type Id = number | string

/** Whoever thinks better of it afterwards has been counted too. */
const updateShareNum = (article_id: Id) => void unlessLost(getData(apiTable.douYin.updateShareNum, 'GET', { article_id }))
const shareRecord = (id: Id) => void unlessLost(getData(apiTable.health.share, 'GET', { id, type: 2 }))

/** The address of a picture with a code that leads to the work. */
export async function fetchWorkPoster(article_id: Id) {
  const reply = await answerToTap(getData(apiTable.default.worksQrcode, 'GET', { article_id }), { leadsOn: true })
  return reply?.code === 0 ? reply.data.url : undefined
}

/** Answers whether it has been shared. A share in the moments leaves a record only when its poster was looked at. */
export async function sharePoster(articleId: Id, scene: ShareScene, seen?: string) {
  updateShareNum(articleId)
  const picture = seen ?? (await fetchWorkPoster(articleId))
  if (!picture || !(await sharePictureToWeChat(scene, picture))) return false
  if (seen || scene === 'WXSceneSession') shareRecord(articleId)
  return true
}

/** Puts the server's own text about the work on the clipboard. */
export async function copyWorkLink(article_id: Id) {
  const reply = await answerToTap(getData(apiTable.default.worksShortUrl, 'GET', { article_id }))
  if (reply?.code !== 0) return false
  await setClipboard(reply.data.content, { quiet: true })
  updateShareNum(article_id)
  return true
}
