import { readFile, stat } from 'node:fs/promises'
import { extname, resolve, sep } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants } from 'node:zlib'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
}
const packed = /\.(png|jpg|webp|woff2|mp3|mp4)$/

const compress = promisify(brotliCompress)
const compressed = new Map<string, { changed: number; content: Promise<Buffer> }>()

/** Each file is compressed once, however many worlds serve it. */
function compressedFile(file: string, changed: number) {
  const kept = compressed.get(file)
  if (kept?.changed === changed) return kept.content
  const content = readFile(file).then((plain) =>
    compress(plain, {
      params: { [constants.BROTLI_PARAM_QUALITY]: 9, [constants.BROTLI_PARAM_SIZE_HINT]: plain.length },
    }),
  )
  compressed.set(file, { changed, content })
  return content
}

/** A file below the folder as an answer to the request; undefined when there is none. */
export async function fileFrom(folder: string, path: string, request: Request): Promise<Response | undefined> {
  const root = resolve(folder)
  const file = resolve(root, `.${path}`)
  if (!file.startsWith(root + sep)) return undefined
  const found = await stat(file).catch(() => undefined)
  if (!found?.isFile()) return undefined
  const headers = new Headers({
    'content-type': types[extname(file)] ?? 'application/octet-stream',
    vary: 'accept-encoding',
    // Built assets carry their content in their name.
    'cache-control': path.startsWith('/assets/') ? 'public, max-age=31536000, immutable' : 'no-cache',
    etag: `"${found.size}-${found.mtimeMs}"`,
  })
  if (request.headers.get('if-none-match') === headers.get('etag')) return new Response(null, { status: 304, headers })
  if (packed.test(file) || !request.headers.get('accept-encoding')?.includes('br')) {
    return new Response(new Uint8Array(await readFile(file)), { headers })
  }
  headers.set('content-encoding', 'br')
  return new Response(new Uint8Array(await compressedFile(file, found.mtimeMs)), { headers })
}
