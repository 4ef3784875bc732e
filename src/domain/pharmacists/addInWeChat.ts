import { setClipboard } from '@/platform/clipboard'
import { PhoneFailure } from '@/platform/failure'
import { openScheme } from '@/platform/openOutside'
import { showToast } from '@/platform/toast'

/** Copies a WeChat id and opens WeChat, where the user adds it as a friend. */
export async function addInWeChat(id: string) {
  if (!id) return
  void setClipboard(id, { quiet: true }).then(() => showToast({ title: '复制成功' }))
  try {
    await openScheme('weixin://')
  } catch (failure) {
    if (!(failure instanceof PhoneFailure)) throw failure
    void showToast({ title: '您的手机暂未安装微信' })
  }
}
