import { watchEffect } from 'vue'
import { getSystemInfo } from '@/platform/systemInfo'
import { globalData } from '@/store/globalData'

/** Tells the style sheets of the shop's colours and of the phone's edges. */
export function keepSheetVariables({ style } = document.documentElement) {
  watchEffect(() => {
    style.setProperty('--safe-bottom', `${getSystemInfo().safeBottom}px`)
    // An empty value leaves the sheet's own.
    style.setProperty('--base-color', globalData.BASECOLOR)
    style.setProperty('--base-background', globalData.BASEBACKGROUND)
  })
}
