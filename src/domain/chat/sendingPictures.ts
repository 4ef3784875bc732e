import { ref, shallowRef } from 'vue'
import { CAMERA_CLOSED, fromAlbum } from '@/domain/permissions/fromAlbum'
import { permissionPromptFlow, storageTexts, type PermissionTexts } from '@/domain/permissions/permissionPromptFlow'
import { manyUploadImage } from '@/domain/uploads/uploadImages'
import { chooseImage, shrinkImage, type ImageChoice } from '@/platform/media'
import { showToast } from '@/platform/toast'
import { loginStore } from '@/store/login'
import { oneAtATime } from '@/utils/oneAtATime'

const MOST = 9
const LONGEST_SIDE = 800

const cameraTexts: PermissionTexts = {
  popInfos: { title: '相机权限使用说明', content: '用于拍照、拍视频、扫描二维码、存储照片与视频等场景' },
  type: 'camare',
  permissionTip: '相机',
}

/** Hands over one message; `arrived` runs once the server has it, which may turn out only later. */
type Send = (urls: string[], arrived: () => void) => Promise<unknown>

interface PictureHabits {
  /** Where uploads say they come from. */
  upload?: number | string
  /** What `album` lets the person choose from. */
  source?: ImageChoice['source']
  /** Tells a refused upload in the server's words. */
  tellsReason?: boolean
}

/** Takes or picks pictures and sends them as one message. Those that did not arrive wait for another try. */
export function createPictureSending(send: Send, { upload = '', source = ['album'], tellsReason }: PictureHabits = {}) {
  const waiting = shallowRef<string[]>([])
  const forget = () => void (waiting.value = [])
  const isWaiting = (path: string) => waiting.value.includes(path)

  /** What the server has of them, in the order in which they got there. */
  const uploaded = new Map<string, string>()
  /** The latest message. Without success it is sent again as it was, since it may have arrived after all. */
  let tried: string[] = []

  const isSending = ref(false)
  const sendWaiting = oneAtATime(async () => {
    isSending.value = true
    await sendAll().finally(() => (isSending.value = false))
  })

  async function sendAll() {
    let paths: string[]
    do {
      paths = tried.length && tried.every(isWaiting) ? tried : waiting.value
      await deliver(paths)
      // More may have been chosen meanwhile.
    } while (waiting.value.length && !paths.some(isWaiting))
  }

  async function deliver(paths: string[]) {
    const asker = loginStore.userId
    let reason = ''
    const missing = paths.filter((path) => !uploaded.has(path))
    await manyUploadImage(missing, upload, ({ code, msg, data }, path) => {
      if (code === 0 && data?.url) uploaded.set(path, data.url)
      else reason = msg ?? ''
    })
    if (!paths.every(isWaiting) || loginStore.userId !== asker) return
    if (!paths.every((path) => uploaded.has(path))) {
      return void showToast(tellsReason && reason ? { title: reason } : { title: '上传失败', icon: 'error' })
    }
    const urls = [...uploaded].filter(([path]) => paths.includes(path)).map(([, url]) => url)
    tried = paths
    await send(urls, () => (waiting.value = waiting.value.filter((path) => !paths.includes(path))))
  }

  async function choose(choice: ImageChoice, whenRefused?: string) {
    const shrunk = await fromAlbum(async () => {
      const chosen = await chooseImage(choice)
      return Promise.all(chosen.map((src) => shrinkImage({ src, longest: LONGEST_SIDE, quality: 85 })))
    }, whenRefused)
    if (!shrunk) return
    waiting.value = [...waiting.value, ...shrunk].slice(0, MOST)
    // The permission's explanation goes with the picker.
    void sendWaiting()
  }

  const camera = permissionPromptFlow({
    kind: 'CAMERA',
    counter: 'refreshFlagByAdCarame',
    texts: cameraTexts,
    operation: () => choose({ count: 1, source: ['camera'] }, CAMERA_CLOSED),
  })
  const album = permissionPromptFlow({
    kind: 'STORAGE',
    counter: 'refreshFlagByAdPhone',
    texts: storageTexts,
    operation: () => choose({ count: MOST, source }),
  })

  return { camera, album, waiting, isSending, sendWaiting, forget }
}
