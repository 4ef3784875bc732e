import type { AdvertisingRecord, Sighting } from '@/platform/bleLib'
import { getSystemInfo } from '@/platform/systemInfo'
import { collectLog } from '../log'
import { cachedMac } from '../macCache'
import { formatMacParts, frameHex } from '../protocol/bytes'
import { readBytes, type AdvertisingSummary } from './advertising'

interface MakerFormat {
  maker: number
  title: string
  least: number
  mac: (data: number[]) => number[]
}

/** The watch as it usually shows itself, and while it takes new software. Bytes count without the maker's number. */
const formats: MakerFormat[] = [
  { maker: 0x0178, title: '普通广播', least: 6, mac: (data) => data.slice(0, 6) },
  { maker: 0x05d6, title: 'OTA 广播', least: 12, mac: (data) => data.slice(6, 12).reverse() },
]

function macOf(maker: number, data: number[]) {
  const format = formats.find((one) => one.maker === maker)
  const raw = `raw=${frameHex(data)}`
  if (!format) collectLog('[MAC] 未知厂商前缀', `head=${maker.toString(16)}`, raw)
  else if (data.length < format.least) collectLog(`[MAC] ${format.title}厂商数据长度不足 ${format.least + 2} 字节`, raw)
  else {
    const mac = formatMacParts(format.mac(data))
    collectLog(`[MAC] ${format.title}解析`, `mac=${mac}`, raw)
    return mac
  }
  return ''
}

/** From a maker's data as hexadecimal text, which begins with his number, low byte first. */
export function parseMacFromMfr(text: string) {
  const [low, high, ...data] = readBytes(text)
  return low === undefined || high === undefined ? '' : macOf(low + high * 0x100, data)
}

/** From a phone that lists `{ maker: data }` as JSON, or gives the plain text. */
export function parseMacFromMfrField(text: string) {
  const entries = makersIn(text)
  if (!entries.length) return parseMacFromMfr(text)
  return firstMac(entries, ([maker, data]) => macOf(Number(maker), data))
}

function makersIn(text: string): [maker: string, data: number[]][] {
  try {
    const list: unknown = JSON.parse(text)
    if (!Array.isArray(list)) return []
    return list
      .flatMap((makers) => Object.entries(makers ?? {}))
      .map(([maker, data]): [string, number[]] => [maker, readBytes(data)])
      .filter(([, data]) => data.length)
  } catch {
    return []
  }
}

function firstMac<Item>(items: Item[], macIn: (item: Item) => string) {
  for (const item of items) {
    const mac = macIn(item)
    if (mac) return mac
  }
  return ''
}

const fieldOf = ({ manufacturerSpecificData, manufacturerData }: AdvertisingRecord) =>
  manufacturerSpecificData || manufacturerData || ''

function fieldInMap(text = '') {
  try {
    const field: unknown = fieldOf(JSON.parse(text))
    return typeof field === 'string' ? field : JSON.stringify(field)
  } catch {
    return ''
  }
}

export const recordOf = ({ scanRecord, scan_record, advertisementData }: Sighting): AdvertisingRecord =>
  scanRecord ?? scan_record ?? advertisementData ?? {}

/** Android knows a device by its MAC. An iPhone hides it, so that only the device itself may have told it. */
export function resolveMac(sighting: Sighting, address: string, summary: AdvertisingSummary): string {
  const { mac, macAddress, mac_address, macAddr } = sighting.device ?? {}
  const named = mac || macAddress || mac_address || macAddr
  if (named) return named.toUpperCase()
  if (getSystemInfo().platform === 'android') return address.toUpperCase()
  const record = recordOf(sighting)
  return (
    cachedMac(address) ||
    firstMac(summary.mfr, parseMacFromMfr) ||
    firstMac([fieldOf(record), fieldInMap(record.advertisingDataMap)].filter(Boolean), parseMacFromMfrField)
  )
}
