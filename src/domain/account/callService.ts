/*
 * Asks for the call permission on Android before dialling; other platforms go straight to the
 * dialler.
 */
import { ref } from 'vue'
import { requestAndroidPermissionState } from '@/domain/permissions/androidPermissions'
import { makePhoneCall } from '@/platform/dialler'
import { getStorage, setStorage } from '@/platform/storage'
import { getSystemInfo } from '@/platform/systemInfo'
import { showToast } from '@/platform/toast'

/** Dials the service number. The first time, Android's question is explained while it shows. */
export function useServiceCall(number: string) {
  const showPhoneInfo = ref(false)

  async function Tocall() {
    if (getSystemInfo().platform === 'android') {
      // Set before the await, so that the explanation is visible while the system's question is
      // open.
      showPhoneInfo.value = !getStorage('isShowPhone')
      const state = await requestAndroidPermissionState('android.permission.CALL_PHONE')
      const title = '已拒绝电话权限，请在设置-隐私-权限管理中找到霁禾应用开启对应权限'
      if (state === -1) void showToast({ title, duration: 2000 })
    }
    // A failed call is caught here, so the explanation still closes and the stored flag keeps it
    // from showing next time.
    await makePhoneCall(number).catch((failure: unknown) => console.info('The call did not come about', failure))
    showPhoneInfo.value = false
    setStorage('isShowPhone', true)
  }

  return { showPhoneInfo, Tocall }
}
