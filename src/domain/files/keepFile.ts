import { downloadFile } from '@/platform/http/files'
import { saveFile } from '@/platform/media'
import { setStorage } from '@/platform/storage'

/** Keeps a file for the next starts of the app; its local path stands in storage under the key, or its address. */
export async function fDownLoadFileIos(address: string, key = address) {
  try {
    const { status, tempFilePath } = await downloadFile(address)
    if (status === 200) setStorage(key, await saveFile(tempFilePath))
  } catch (failure) {
    console.info('文件保存失败', address, failure)
  }
}
