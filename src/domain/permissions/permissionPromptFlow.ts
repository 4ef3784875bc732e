import { reactive } from 'vue'
import { permissionRefresh, type PermissionCounter } from '@/store/permissionRefresh'
import { oneAtATime } from '@/utils/oneAtATime'
import { androidPermissionManager, openAndroidSetPage, requestPermissionOf, type PermissionKind } from './androidPermissions'

export interface PermissionTexts {
  /** Title and text of the banner that explains the permission. */
  popInfos: { title: string; content: string }
  /** Picture of the banner. */
  type: 'camare' | 'photos' | 'file' | 'position'
  /** The permission's name in the dialog that leads to the settings. */
  permissionTip: string
}

export const storageTexts: PermissionTexts = {
  popInfos: { title: '存储权限使用说明', content: '为了帮您实现分享照片、保存照片等功能' },
  type: 'file',
  permissionTip: '存储',
}

export const shootingTexts: PermissionTexts = {
  popInfos: { title: '相机权限使用说明', content: '实现您的扫码、拍摄、录视频等功能' },
  type: 'camare',
  permissionTip: '相机',
}

interface Needed {
  kind: PermissionKind
  texts: PermissionTexts
}

interface PromptOptions extends Needed {
  /** Needed as well, and spoken of once the first is there. */
  besides?: Needed
  /** Remembers for the app's run that the system has asked here. */
  counter: PermissionCounter
  /** What needs the permission, and makes the system ask for it. */
  operation: () => Promise<unknown>
  /** The system asks before the operation begins, which then needs a yes. */
  asksFirst?: boolean
  /** How long the explanation stands before the system asks, in ms. */
  readingTime?: number
  /** The person does not want to go to the settings. */
  onCancel?: () => void
}

const ONE_TAP = 1000

/**
 * Explains a permission before the system asks. A system that has asked once may never ask again,
 * so from the second time on the page offers the way to the settings instead.
 */
export function permissionPromptFlow({
  kind,
  counter,
  texts,
  besides,
  operation,
  asksFirst,
  readingTime = 600,
  onCancel,
}: PromptOptions) {
  const prompt = reactive({ ...texts, showPop: false, locationMask: false })
  let lastTap = -Infinity

  function hide() {
    prompt.showPop = prompt.locationMask = false
  }

  async function findMissing(): Promise<Needed[]> {
    const needed = [{ kind, texts }, ...(besides ? [besides] : [])]
    const granted = await Promise.all(needed.map((one) => androidPermissionManager(one.kind)))
    return needed.filter((_, place) => !granted[place])
  }

  async function mayBegin() {
    const missing = await findMissing()
    if (!missing.length) return true
    Object.assign(prompt, missing[0]!.texts, { showPop: true })
    if (permissionRefresh.counters[counter] > 0) return false
    permissionRefresh.triggerRefresh(counter)
    if (asksFirst) {
      if (!(await requestPermissionOf(...missing.map((one) => one.kind)))) {
        // Only one of them may have been refused.
        Object.assign(prompt, (await findMissing())[0]?.texts)
        return false
      }
      prompt.showPop = false
    }
    await new Promise((resolve) => setTimeout(resolve, readingTime))
    return true
  }

  /** For something else on the page that needs the same permission. */
  const startFor = oneAtATime(async (act: () => Promise<unknown>) => {
    const soon = Date.now() - lastTap < ONE_TAP
    lastTap = Date.now()
    if (soon) return
    if (await mayBegin()) await act().finally(hide)
    else prompt.locationMask = true
  })

  function goSet() {
    if (!prompt.locationMask) return
    hide()
    void openAndroidSetPage()
  }

  function cancelMask() {
    hide()
    onCancel?.()
  }

  /** At a page's show: the person may have been to the settings by himself. */
  async function recheck() {
    if (prompt.locationMask && !(await findMissing()).length) hide()
  }

  return { prompt, start: () => startFor(operation), startFor, goSet, cancelMask, recheck }
}
