import { fromAlbum } from '@/domain/permissions/fromAlbum'
import { permissionPromptFlow, shootingTexts, storageTexts } from '@/domain/permissions/permissionPromptFlow'
import { UploadImage } from '@/domain/uploads/uploadImages'
import { chooseImage } from '@/platform/media'
import { showToast } from '@/platform/toast'

/** Photographs documents, or finds them in the album, and sends each at once. */
export function createDocumentChoice() {
  const flow = permissionPromptFlow({
    kind: 'STORAGE',
    texts: storageTexts,
    besides: { kind: 'CAMERA', texts: shootingTexts },
    counter: 'refreshFlagByAp',
    // The album alone would never ask for the camera, and the next document would find it missing.
    asksFirst: true,
    operation: () => Promise.resolve(),
  })

  /** `take` gets the picture's address. */
  const choose = (take: (address: string) => void) =>
    flow.startFor(async () => {
      const [path] = (await fromAlbum(() => chooseImage({ count: 1 }))) ?? []
      if (!path) return
      // The explanation goes with the picker.
      void UploadImage(path, '').then((reply) => {
        if (reply?.code === 0 && reply.data?.url) take(reply.data.url)
        else void showToast({ title: reply?.msg || '图片上传失败，请重试' })
      })
    })

  return { flow, choose }
}
