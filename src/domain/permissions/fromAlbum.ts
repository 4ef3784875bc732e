import { PhoneFailure } from '@/platform/failure'
import { showToast } from '@/platform/toast'

/** Picks something from the album. Undefined when the person has picked nothing, or may not; then he reads what to do. */
export async function fromAlbum<Picked>(pick: () => Promise<Picked>): Promise<Picked | undefined> {
  try {
    return await pick()
  } catch (failure) {
    if (!(failure instanceof PhoneFailure)) throw failure
    const title = '请在手机设置-隐私-权限管理中开启相册存储权限'
    if (failure.errMsg.includes('Permission')) void showToast({ title, duration: 2000 })
  }
}
