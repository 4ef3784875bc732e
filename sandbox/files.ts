import { open, readFile, stat } from 'node:fs/promises'
import { extname, resolve, sep } from 'node:path'
import { sendBytes } from './byteRange'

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
  '.wasm': 'application/wasm',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
}

async function readPart(file: string, from: number, to: number) {
  const opened = await open(file)
  try {
    const part = new Uint8Array(to - from + 1)
    await opened.read(part, 0, part.length, from)
    return part
  } finally {
    await opened.close()
  }
}

/**
 * A file below the folder as an answer to the request; undefined when there is none.
 * It goes out as it is: on one computer, packing costs more time than it saves.
 */
export async function fileFrom(folder: string, path: string, request: Request): Promise<Response | undefined> {
  const root = resolve(folder)
  const file = resolve(root, `.${path}`)
  if (!file.startsWith(root + sep)) return undefined
  const found = await stat(file).catch(() => undefined)
  if (!found?.isFile()) return undefined
  const headers = new Headers({
    'content-type': types[extname(file)] ?? 'application/octet-stream',
    // Built assets carry their content in their name.
    'cache-control': path.startsWith('/assets/') ? 'public, max-age=31536000, immutable' : 'no-cache',
    etag: `"${found.size}-${found.mtimeMs}"`,
  })
  if (request.headers.get('if-none-match') === headers.get('etag')) return new Response(null, { status: 304, headers })
  return sendBytes(request, headers, found.size, async (from, to) =>
    to - from + 1 < found.size ? readPart(file, from, to) : new Uint8Array(await readFile(file)),
  )
}
