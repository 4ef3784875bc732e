import { announcePromotion } from '@/domain/links/jumpPage'
import { quietToldFailures } from '@/domain/server/toldFailures'
import { startNoopTimer } from '@/domain/tracking/statistics'
import { launchAddress, openLink } from '@/platform/pages'
import { getLaunchArguments, setLaunchArguments } from '@/platform/runtime'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { getSystemInfo } from '@/platform/systemInfo'
import { idle } from '@/utils/whenIdle'
import { keepDevice, reportPhoneModel } from './device'
import { whenEntered } from './entry'
import { goPlant } from './farmInvitation'
import { listenToLiveWindow } from './liveWindow'
import { handlePush } from './push'

export function onLaunch() {
  quietToldFailures(window)
  for (const touch of ['click', 'touchmove']) document.addEventListener(touch, startNoopTimer, { passive: true })
  // First in line: a tab among these addresses would close whatever else had opened.
  whenEntered(openAddress)
  goPlant()
  listenToLiveWindow()
  handlePush()
  removeStorage('getLocation')
  removeStorage('chooseLocation')
  // Before the user agrees to the privacy policy, an iPhone tells nothing of itself.
  if (getSystemInfo().platform !== 'ios' || getStorage('agreement') === 1) void reportPhoneModel()
}

/** The page that the address bar named lies above the first tab. */
async function openAddress() {
  const link = launchAddress()
  if (!link) return
  announcePromotion(link)
  await openLink(link, { waits: true })
}

export function onShow() {
  keepDevice()
  whenEntered(async () => void startCustomerService())
  goPlant()
  removeStorage('telPhone')
  setTimeout(takeLaunchLink)
}

async function startCustomerService() {
  await idle()
  const { initQiyu } = await import('@/domain/customerService/chat')
  initQiyu()
}

export const onHide = () => console.debug('The app is hidden')

/** The home page opens the link once and then empties the key. */
function takeLaunchLink() {
  const link = getLaunchArguments()
  if (!link) return
  setStorage('PLUS_RUNTIME_ARGUMENTS', link)
  setLaunchArguments('')
}
