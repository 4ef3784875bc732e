import { md5 } from './md5'

const BEIJING = 8 * 3600

/**
 * Proves that a request for an SMS code comes from the app.
 * The time is written as Beijing's, whatever the phone's zone, so that the server can write the same.
 */
export function smsSignature(mobile: string, signTime: number, key: string): string {
  const local = new Date((signTime + BEIJING) * 1000).toISOString().replace(/\D/g, '').slice(0, 14)
  return btoa(md5([key, mobile.slice(-4), local, mobile.slice(0, 3), mobile, signTime].join('')))
}
