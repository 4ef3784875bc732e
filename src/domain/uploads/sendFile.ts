import { LOGIN_ENDED, type Endpoint, type Reply } from '@contract/api/endpoint'
import { forgetLogin } from '@/domain/server/request'
import { uploadFile, type FileUpload } from '@/platform/http/files'
import { getStorage } from '@/platform/storage'

/**
 * Sends one file, which the request layer cannot. Undefined when no answer came that can be read. The address tells
 * the login, unless a header `Token` does.
 */
export async function sendFile<R extends Reply>(address: Endpoint<R>, upload: Omit<FileUpload, 'url'>) {
  const token = getStorage<string>('ACCESS_TOKEN')
  const url = address + (token && !upload.header?.Token ? `?access_token=${token}` : '')
  try {
    const { data } = await uploadFile({ ...upload, url })
    const reply = JSON.parse(data) as R
    if (token && reply.code === LOGIN_ENDED) forgetLogin(token)
    return reply
  } catch (failure) {
    console.info('上传失败', upload.file, failure)
    return undefined
  }
}
