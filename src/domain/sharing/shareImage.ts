import { downloadFile } from '@/platform/http/files'
import { compressImage } from '@/platform/media'

/** A thumbnail small enough for a shared card; moving pictures stay as they are. Undefined when there is none to be had. */
export async function shareIosImg(address: string): Promise<string | undefined> {
  const ending = address.slice(address.lastIndexOf('.'))
  if (ending.includes('gif')) return address
  try {
    const { tempFilePath } = await downloadFile(address)
    return await compressImage({ src: tempFilePath, width: 100, height: 100, quality: 20 })
  } catch (failure) {
    console.info('分享图片处理失败', address, failure)
    return undefined
  }
}
