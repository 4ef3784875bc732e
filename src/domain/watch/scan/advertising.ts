import type { AdvertisingRecord } from '@/platform/bleLib'
import { frameHex } from '../protocol/bytes'

/** What a device tells everybody around it. */
export interface AdvertisingSummary {
  localName: string
  /** Four hexadecimal digits each. */
  uuids16: string[]
  /** 32 hexadecimal digits each, in the order of the air. */
  uuids128: string[]
  /** Data of the maker, which begins with his number. */
  mfr: string[]
  rawHex: string
}

/** From a list, or from hexadecimal values with blanks between. Anything else is no bytes. */
export function readBytes(value: unknown): number[] {
  if (Array.isArray(value)) return value.map((byte) => byte & 0xff)
  if (typeof value !== 'string') return []
  return value
    .split(/\s+/)
    .map((part) => parseInt(part, 16))
    .filter((byte) => !Number.isNaN(byte))
    .map((byte) => byte & 0xff)
}

const pieces = (text: string, size: number) => text.match(new RegExp(`.{${size}}`, 'g')) ?? []

export function parseAdvBytes(record: AdvertisingRecord = {}): AdvertisingSummary {
  const bytes = readBytes(record.bytes ?? record.data)
  const summary: AdvertisingSummary = { localName: '', uuids16: [], uuids128: [], mfr: [], rawHex: frameHex(bytes) }
  for (let at = 0; bytes[at]; at += bytes[at]! + 1) {
    const payload = bytes.slice(at + 2, at + bytes[at]! + 1)
    const digits = frameHex(payload).replaceAll(' ', '')
    const type = bytes[at + 1]
    if (type === 0x08 || type === 0x09) summary.localName = String.fromCharCode(...payload)
    if (type === 0x02 || type === 0x03) {
      summary.uuids16.push(...pieces(digits, 4).map((id) => id.slice(2) + id.slice(0, 2)))
    }
    if (type === 0x06 || type === 0x07) summary.uuids128.push(...pieces(digits, 32))
    if (type === 0xff) summary.mfr.push(frameHex(payload))
  }
  return summary
}
