/*
 * Lets a picture be picked from the album, cropped to the given height, and uploads it as the
 * author's background. Cancelling or a missing file ends it before the loading notice appears.
 */
import { fromAlbum } from '@/domain/permissions/fromAlbum'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { sendFile } from '@/domain/uploads/sendFile'
import { hideLoading, showLoading } from '@/platform/loading'
import { chooseImage } from '@/platform/media'
import { getStorage } from '@/platform/storage'

const WIDTH = 375

/** Lets an author pick the picture behind his profile. Answers whether the server has it. */
export async function changeBackground(height: number) {
  const choice = { count: 1, source: ['album' as const], crop: { width: WIDTH, height: Math.round(height) } }
  // An undefined answer from `fromAlbum` counts as an empty choice, so both end at the check
  // below.
  const [file] = (await fromAlbum(() => chooseImage(choice))) ?? []
  if (!file) return false
  showLoading({ title: '上传中...' })
  const header = { token: getStorage<string>('ACCESS_TOKEN') || '' }
  const reply = await answerToTap(sendFile(apiTable.health.upload_background, { name: 'image', file, header }))
  hideLoading()
  // Without a reply this is false as well.
  return reply?.code === 0
}
