import { PhoneFailure } from '../failure'
import { exchange } from './exchange'
import { firstFrame } from '../media/films'

export interface FileUpload {
  url: string
  /** Name of the form field that carries the file. */
  name: string
  /** Local path of the file. */
  file: string
  formData?: Record<string, unknown>
  header?: Record<string, string>
}

const UPLOAD_TIMEOUT = 10 * 60_000

/** The reply arrives as text, whatever it holds. */
export async function uploadFile({ url, name, file, formData = {}, header }: FileUpload) {
  const content = await readLocalFile(file)
  const form = new FormData()
  Object.entries(formData).forEach(([field, value]) => form.append(field, String(value ?? '')))
  form.append(name, content, fileName(file, content.type))
  if (content.type.startsWith('video/')) await addFirstFrame(form, file)
  const headers = new Headers(header)
  headers.delete('content-type')
  return exchange(url, { method: 'POST', headers, body: form }, (response) => response.text(), UPLOAD_TIMEOUT)
}

/** The brand's server cuts the first frame of a film itself; the sandbox leaves that to the phone. */
async function addFirstFrame(form: FormData, film: string) {
  const picture = await firstFrame(film).catch(() => undefined)
  if (picture) form.append('first_frame', await readLocalFile(picture), 'first.jpg')
}

async function readLocalFile(path: string) {
  try {
    return await (await fetch(path)).blob()
  } catch {
    throw new PhoneFailure(`uploadFile:fail no such file ${path}`)
  }
}

function fileName(path: string, type: string) {
  const ending = type.split('/')[1]?.replace('jpeg', 'jpg').replace(/\W.*/, '')
  const name = path.split('/').pop() || 'file'
  return ending && !name.includes('.') ? `${name}.${ending}` : name
}

/** `tempFilePath` is good until the app ends. */
export async function downloadFile(url: string) {
  const { status, data } = await exchange(url, {}, (response) => response.blob(), UPLOAD_TIMEOUT)
  return { status, tempFilePath: URL.createObjectURL(data) }
}
