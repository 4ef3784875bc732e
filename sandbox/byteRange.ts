type Range = { from: number; to: number }

/** What the request wants of a file: a part, nothing that the file has, or all of it. */
function wantedRange(request: Request, etag: string | null, size: number): Range | 'outside' | undefined {
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(request.headers.get('range')?.replace(/\s/g, '') ?? '') ?? []
  if (request.method !== 'GET' || !(first || last)) return undefined
  // Parts of two versions would not fit together.
  if (![null, etag].includes(request.headers.get('if-range'))) return undefined
  if (!first) return Number(last) && size ? { from: Math.max(0, size - Number(last)), to: size - 1 } : 'outside'
  if (last && Number(last) < Number(first)) return undefined
  return Number(first) < size ? { from: Number(first), to: Math.min(size - 1, Number(last || size)) } : 'outside'
}

/**
 * Answers with a file or the part of it that is asked for; without parts, a player could only begin at the beginning.
 * `read` gets the first and the last byte.
 */
export async function sendBytes(
  request: Request,
  headers: Headers,
  size: number,
  read: (from: number, to: number) => BodyInit | Promise<BodyInit>,
): Promise<Response> {
  headers.set('accept-ranges', 'bytes')
  const range = wantedRange(request, headers.get('etag'), size)
  if (range === 'outside') {
    headers.set('content-range', `bytes */${size}`)
    return new Response(null, { status: 416, headers })
  }
  const { from, to } = range ?? { from: 0, to: size - 1 }
  headers.set('content-length', String(to - from + 1))
  if (range) headers.set('content-range', `bytes ${from}-${to}/${size}`)
  const body = request.method === 'HEAD' ? null : await read(from, to)
  return new Response(body, { status: range ? 206 : 200, headers })
}
