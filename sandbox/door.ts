import type { IncomingMessage } from 'node:http'

/** Another site may link to the app, but neither read nor change what the shop knows. An escape could hide a name. */
const GUARDED = /^\/(api|client|v3|sandbox|wss|[^/?]*%)/

const LOCAL = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/

/**
 * Every page in the same browser can reach the sandbox; only the app's own may use it. Behind a development server the
 * sandbox has another port than the app, so that the host asked for decides. Programs send none of a browser's headers.
 */
export function mayEnter({ url = '', headers }: Pick<IncomingMessage, 'url' | 'headers'>): boolean {
  const { host = '', origin } = headers
  if (!LOCAL.test(host)) return false
  if (origin !== undefined && origin !== `http://${host}`) return false
  return !GUARDED.test(url) || !/^(cross|same)-site$/.test(String(headers['sec-fetch-site']))
}

const MEGABYTE = 1024 * 1024

/** Text takes many times its size in memory, and too much of it would end the process. No body may hide its size. */
export function isBearable({ headers }: Pick<IncomingMessage, 'headers'>): boolean {
  const most = headers['content-type']?.startsWith('multipart/form-data') ? 1024 * MEGABYTE : 16 * MEGABYTE
  return !headers['transfer-encoding'] && Number(headers['content-length'] ?? 0) <= most
}
