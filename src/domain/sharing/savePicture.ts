import { PhoneFailure } from '@/platform/failure'
import { downloadFile } from '@/platform/http/files'
import { hideLoading, showLoading } from '@/platform/loading'
import { saveImageToAlbum } from '@/platform/media'
import { showToast, type ToastOptions } from '@/platform/toast'

const OK = 200

/** Puts a picture from the web into the phone's album; answers how far it got. */
export async function savePicture(
  address: string,
  told: ToastOptions = { title: '保存成功！', icon: 'success' },
  loading = '保存中',
): Promise<'saved' | 'loaded' | 'lost'> {
  // An empty address would save the app's own page.
  if (!address) return 'lost'
  showLoading({ title: loading })
  let reached: 'loaded' | 'lost' = 'lost'
  try {
    const { status, tempFilePath } = await downloadFile(address)
    if (status !== OK) return reached
    reached = 'loaded'
    await saveImageToAlbum(tempFilePath)
    void showToast(told)
    return 'saved'
  } catch (failure) {
    console.info('保存图片失败', failure)
    if (failure instanceof PhoneFailure && failure.errMsg.includes('Permission')) {
      void showToast({ title: '请在手机设置-隐私-权限管理中开启相册存储权限', duration: 2000 })
    }
    return reached
  } finally {
    hideLoading()
  }
}
