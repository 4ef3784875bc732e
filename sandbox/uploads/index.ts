/*
 * Takes uploaded files, keeps them in the world's memory and serves them again by name. `keep`
 * stores the file itself under a generated name; pictures and films also get a `Medium` with their
 * shape, stored under the full address. The checks stand in the exported functions, so `keep` must
 * be called only after them.
 */
import { api } from '../api'
import { sendBytes } from '../byteRange'
import type { Domain } from '../domain'
import { refuse, serve } from '../serve'
import { slice, type World } from '../world'
import { isFilm } from './isFilm'
import { sizeOf } from './readPicture'

const MEGABYTE = 1024 * 1024
const LARGEST_PICTURE = 20 * MEGABYTE
const LARGEST_FILM = 200 * MEGABYTE

/** A picture or film whose shape matters to those who show it. */
export interface Medium {
  address: string
  width: number
  height: number
}

const files = slice(() => new Map<string, File>())
const media = slice(() => new Map<string, Medium>())

/**
 * `files` is keyed by the bare name, `media` by the whole address, so only file lookups strip the
 * prefix.
 */
const nameOf = (address: string) => address.replace(/^\/uploads\//, '')

/** What one user uploads must not run as a page in another's browser. */
const harmlessType = ({ type }: File) =>
  /^(image\/(?!svg)|video\/|audio\/)[\w.+-]+(?=;|$)/.exec(type)?.[0] ?? 'application/octet-stream'

function keep(world: World, file: File): string {
  // Only the ending survives from the user's file name, and only with two to four word characters:
  // `a.jpeg` gives `.jpeg`, while `a.backup` gives none.
  const name = `${world.nextId()}${/\.\w{2,4}$/.exec(file.name)?.[0] ?? ''}`
  // Wrapped in a new `File` because the type of an existing one cannot be changed.
  files(world).set(name, new File([file], name, { type: harmlessType(file), lastModified: file.lastModified }))
  return `/uploads/${name}`
}

/** Keeps an uploaded file and answers with the address that serves it. */
export function keepUpload(world: World, file: File | undefined): string {
  if (!file?.size) refuse('请选择要上传的文件')
  if (file.size > LARGEST_PICTURE) refuse('文件过大，请压缩后再上传')
  return keep(world, file)
}

function remember(world: World, medium: Medium) {
  media(world).set(medium.address, medium)
  return medium
}

export async function keepPicture(world: World, file: File | undefined): Promise<Medium> {
  if (!file?.size) refuse('请选择要上传的图片')
  // Becomes false for a type that is no picture or is SVG, and undefined when decoding fails. Both
  // end in the same refusal below, before anything is stored.
  const size = /^image\/(?!svg)/.test(file.type) && (await sizeOf(file).catch(() => undefined))
  return size ? remember(world, { address: keepUpload(world, file), ...size }) : refuse('图片无法读取，请换一张')
}

/** A film is as large as its first frame. */
export async function keepFilm(world: World, file: File | undefined, { width, height }: Omit<Medium, 'address'>) {
  if (!file?.size) refuse('请选择要上传的视频')
  if (file.size > LARGEST_FILM) refuse('视频不能超过200MB，请剪短后再上传')
  if (!(await isFilm(file))) refuse('只支持 MP4、MOV 和 WebM 格式的视频')
  // Goes straight to `keep`, since `keepUpload` would apply the picture limit of 20 MB. Width and
  // height are taken from the caller as given.
  return remember(world, { address: keep(world, file), width, height })
}

export const keptMedium = (world: World, address: string) => media(world).get(address)

export const keptFile = (world: World, address: string) => files(world).get(nameOf(address))

export async function uploadedFile(world: World, name: string, request: Request): Promise<Response | undefined> {
  const file = files(world).get(name)
  if (!file) return undefined
  const headers = new Headers({
    'content-type': file.type,
    'x-content-type-options': 'nosniff',
    'content-security-policy': 'sandbox',
    // The next server gives the same names to other files.
    'cache-control': 'no-cache',
    etag: `"${file.size}-${file.lastModified}"`,
  })
  // `no-cache` makes browsers ask again each time; a matching etag then spares them the body.
  if (request.headers.get('if-none-match') === headers.get('etag')) return new Response(null, { status: 304, headers })
  // `to` is the last byte wanted, whereas `slice` stops before its end: bytes 0 to 99 need
  // `slice(0, 100)`.
  return sendBytes(request, headers, file.size, (from, to) => file.slice(from, to + 1))
}

export const uploads: Domain = {
  routes: [serve(api.default.upload_image, ({ world, files }) => ({ url: keepUpload(world, files.get('image')) }))],
}
