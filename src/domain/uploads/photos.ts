import { showToast } from '@/platform/toast'
import { manyUploadImage } from './uploadImages'

/** A picture from the phone. */
export interface Photo {
  path: string
  /** Once the server has it. */
  url?: string
}

/** The photos' addresses in their order. Undefined when one did not arrive; another try sends only what is missing. */
export async function uploadPhotos(photos: Photo[], source: number): Promise<string[] | undefined> {
  const missing = photos.filter(({ url }) => !url)
  let problem = '图片上传失败，请重试'
  await manyUploadImage(
    missing.map(({ path }) => path),
    source,
    ({ code, msg, data }, path) => {
      const photo = missing.find((one) => one.path === path)
      if (code === 0 && photo) photo.url = data?.url
      else problem = msg || problem
    },
  )
  const urls = photos.flatMap(({ url }) => url || [])
  if (urls.length === photos.length) return urls
  void showToast({ title: problem })
}
