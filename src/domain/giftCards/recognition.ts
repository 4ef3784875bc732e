import { CAMERA_CLOSED, fromAlbum } from '@/domain/permissions/fromAlbum'
import { androidPermissionManager, requestPermissionOf } from '@/domain/permissions/androidPermissions'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { sendFile } from '@/domain/uploads/sendFile'
import { hideLoading, showLoading } from '@/platform/loading'
import { chooseImage } from '@/platform/media'
import { getStorage, setStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'

const WAS_EXPLAINED = 'isShowScan'

/** Explains the camera once, the first time that an Android phone has to ask for it. */
export async function mayUseCamera(explain: (isShown: boolean) => void) {
  if (getStorage(WAS_EXPLAINED) || (await androidPermissionManager('CAMERA'))) return true
  explain(true)
  setStorage(WAS_EXPLAINED, true)
  const isGranted = await requestPermissionOf('CAMERA')
  explain(false)
  return isGranted
}

/** Lets the person photograph a card's secret, and answers what the server has read. */
export async function recognition(): Promise<string | undefined> {
  const shoot = () => chooseImage({ count: 1, source: ['camera'], crop: { width: 375, height: 100, quality: 100 } })
  const [photo] = (await fromAlbum(shoot, CAMERA_CLOSED)) ?? []
  if (!photo) return undefined
  showLoading({ title: '识别中', mask: true })
  const header = { Accept: 'application/json', Token: getStorage<string>('ACCESS_TOKEN') }
  const reply = await answerToTap(sendFile(apiTable.giftCard.recognition, { name: 'image', file: photo, header }))
  hideLoading()
  if (reply?.code === 0) return reply.data.words
  void showToast({ title: reply?.message || '识别失败，请重试' })
}
