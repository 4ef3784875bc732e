/*
 * Checks how uploaded and built-in films are kept and served: by byte range, by version and with
 * harmless headers. Requests go straight to the sandbox's `fetch`, without a network, and each
 * `browser` has a world of its own, so uploads of one case are unknown to the next.
 */
import { createSandbox } from '@sandbox/createSandbox'
import { films } from '@sandbox/films'
import { keepFilm, keepUpload } from '@sandbox/uploads'
import { expect, it } from 'vitest'

const size = { width: 540, height: 960 }
/**
 * 22 bytes: four for a length, `ftypisom`, then ten digits. The digits start at byte 12, so
 * `bytes=12-15` reads 0123.
 */
const whole = '\0\0\0\x20ftypisom0123456789'
const film = (text = whole, name = 'a.mp4', type = 'video/mp4') => new File([text], name, { type })

function browser() {
  const { fetch, world } = createSandbox()
  const get = (path: string, headers: Record<string, string> = {}, method = 'GET') =>
    fetch(new Request(`http://sandbox${path}`, { method, headers }))
  return { world, get }
}

// An end beyond the film is cut to byte 21, and a suffix longer than the film means all of it. A
// range that starts at the end or asks for no bytes gets 416, whereas one that is malformed or in
// another unit is ignored and gets the whole film.
it.each([
  ['bytes=12-15', 206, '0123', 'bytes 12-15/22'],
  ['bytes=18-', 206, '6789', 'bytes 18-21/22'],
  ['bytes=18-900', 206, '6789', 'bytes 18-21/22'],
  ['bytes=-2', 206, '89', 'bytes 20-21/22'],
  ['bytes=-900', 206, whole, 'bytes 0-21/22'],
  ['bytes=22-', 416, '', 'bytes */22'],
  ['bytes=-0', 416, '', 'bytes */22'],
  ['bytes=9-2', 200, whole, null],
  ['lines=1-2', 200, whole, null],
])('serves %s of a film', async (range, status, text, contentRange) => {
  const { world, get } = browser()
  const { address } = await keepFilm(world, film(), size)
  const reply = await get(address, { range })
  expect([reply.status, reply.headers.get('content-range'), await reply.text()]).toEqual([status, contentRange, text])
})

it('serves what was uploaded so that no browser runs it', async () => {
  const { world, get } = browser()
  // The declared type names two types at once, so it is not passed on, and the file goes out as
  // plain bytes.
  const { headers } = await get(keepUpload(world, new File(['<script>'], 'a.png', { type: 'image/png,text/html' })))
  expect([headers.get('content-type'), headers.get('content-security-policy')]).toEqual(['application/octet-stream', 'sandbox'])
})

it('mixes no two versions of a film, and answers a question about one without it', async () => {
  const { get } = browser()
  const { url } = films.tea
  const asked = await get(url, {}, 'HEAD')
  const length = Number(asked.headers.get('content-length'))
  expect([asked.status, length > 50_000, asked.headers.get('accept-ranges'), await asked.text()]).toEqual([200, true, 'bytes', ''])
  // The part is sent only while the tag still fits. With an old tag the whole film comes back, so
  // a player never joins pieces of different versions.
  const part = await get(url, { range: 'bytes=4-7', 'if-range': asked.headers.get('etag')! })
  expect([part.status, await part.text()]).toEqual([206, 'ftyp'])
  const changed = await get(url, { range: 'bytes=4-7', 'if-range': '"older"' })
  expect([changed.status, (await changed.arrayBuffer()).byteLength]).toEqual([200, length])
})

// The size is overwritten on the object, which spares the test from building 201 MB.
it.each([
  ['a picture under the name of a film', film('\xff\xd8\xff\xe0'), '只支持 MP4、MOV 和 WebM 格式的视频'],
  ['nothing', film(''), '请选择要上传的视频'],
  ['too large', Object.defineProperty(film(), 'size', { value: 201 * 1024 * 1024 }), '视频不能超过200MB，请剪短后再上传'],
])('refuses as a film what is %s', async (_, file, reason) => {
  await expect(keepFilm(browser().world, file, size)).rejects.toThrow(reason)
})
