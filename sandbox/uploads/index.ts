import { api } from '../api'
import type { Domain } from '../domains'
import { refuse, serve } from '../serve'
import { slice, type World } from '../world'

const LARGEST = 20 * 1024 * 1024

const files = slice(() => new Map<string, File>())

/** Keeps an uploaded file and answers with the address that serves it. */
export function keepUpload(world: World, file: File | undefined): string {
  if (!file?.size) refuse('请选择要上传的文件')
  if (file.size > LARGEST) refuse('文件过大，请压缩后再上传')
  const name = `${world.nextId()}${/\.\w{2,4}$/.exec(file.name)?.[0] ?? ''}`
  files(world).set(name, file)
  return `/uploads/${name}`
}

export function uploadedFile(world: World, name: string): Response | undefined {
  const file = files(world).get(name)
  // What one user uploads must not run as a page in another's browser.
  const shown = file && /^(image\/(?!svg)|video\/|audio\/)/.test(file.type) ? file.type : 'application/octet-stream'
  return file && new Response(file, { headers: { 'content-type': shown, 'x-content-type-options': 'nosniff' } })
}

export const uploads: Domain = {
  routes: [serve(api.default.upload_image, ({ world, files }) => ({ url: keepUpload(world, files.get('image')) }))],
}
