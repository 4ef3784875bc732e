import { PhoneFailure } from '@/platform/failure'
import { showToast } from '@/platform/toast'

const ALBUM_CLOSED = '请在手机设置-隐私-权限管理中开启相册存储权限'
/** For what is taken on the spot. */
export const CAMERA_CLOSED = '请在手机设置-隐私-权限管理中开启相机权限'

/** Picks something from the album. Undefined when the person has picked nothing, or may not; then he reads what to do. */
export async function fromAlbum<Picked>(pick: () => Promise<Picked>, title = ALBUM_CLOSED): Promise<Picked | undefined> {
  try {
    return await pick()
  } catch (failure) {
    if (!(failure instanceof PhoneFailure)) throw failure
    if (failure.errMsg.includes('Permission')) void showToast({ title, duration: 2000 })
  }
}
