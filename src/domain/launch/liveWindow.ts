import { watch } from 'vue'
import { onNativeEvent } from '@/platform/nativeEvents'
import { getPages, navigateBack, navigateTo, pagesAtRest } from '@/platform/pages'
import { closePip } from '@/platform/pictureInPicture'
import { getStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'

const BACK_TO_ROOM = 2

/** The small window that plays on after a live room was left leads back to it. */
export function listenToLiveWindow() {
  onNativeEvent('baVideoPipEvent', backToRoom)
  // The way back goes with the login; a visitor who logs in keeps it.
  watch(() => loginStore.userId, (_, former) => void (former && closePip()))
}

async function backToRoom({ action }: { action: number }) {
  const room = getStorage<string>('HSLIVEURL')
  if (action !== BACK_TO_ROOM || !room) return
  await pagesAtRest()
  const pages = getPages()
  const place = pages.findLastIndex(({ link }) => link === room)
  const above = pages.length - 1 - place
  if (place < 0) await navigateTo(room, { waits: true })
  else if (above) await navigateBack(above)
}
