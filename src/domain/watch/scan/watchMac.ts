import type { AdvertisingRecord, RawSighting, Sighting } from '@/platform/bleLib'
import { getSystemInfo } from '@/platform/systemInfo'
import { collectLog } from '../log'
import { cachedMac } from '../macCache'
import { formatMacParts, frameHex } from '../protocol/bytes'
import { parseAdvBytes, readBytes, type AdvertisingSummary } from './advertising'

interface MakerFormat {
  maker: number
  title: string
  /** The maker's number as it goes through the air. */
  sign: string
  /** What the phone's own list of makers calls it. */
  entry: string
  least: number
  mac: (data: number[]) => number[]
}

/** The watch as it usually shows itself, and while it takes new software. Bytes count without the maker's number. */
const formats: MakerFormat[] = [
  { maker: 0x0178, title: '普通广播', sign: '78 01', entry: '[0x0178]', least: 6, mac: (data) => data.slice(0, 6) },
  { maker: 0x05d6, title: 'OTA 广播', sign: 'D6 05', entry: '[0x05D6] OTA', least: 12, mac: (data) => data.slice(6, 12).reverse() },
]

const formatOf = (maker: number) => formats.find((one) => one.maker === maker)

/** From a maker's data as hexadecimal text, which begins with his number, low byte first. */
export function parseMacFromMfr(text: string) {
  const [low, high, ...data] = readBytes(text)
  if (low === undefined || high === undefined) return ''
  const maker = low + high * 0x100
  const format = formatOf(maker)
  if (!format) collectLog('[MAC] 未知厂商前缀', `head=${maker.toString(16)}`, `hex=${text}`)
  else if (data.length < format.least) {
    collectLog(`[MAC] ${format.title}厂商数据长度不足 ${format.least + 2} 字节`, `实际=${data.length + 2}`, text)
  } else {
    const mac = formatMacParts(format.mac(data))
    collectLog(`[MAC] ${format.title}(${format.sign})解析`, `mac=${mac}`, `raw=${text}`)
    return mac
  }
  return ''
}

/** From what a phone hears beside a scan. */
export function macHeard({ name, iosLocalName, manufacturerData = '', data }: RawSighting) {
  const { mfr, rawHex } = parseAdvBytes({ data })
  const sources = [['manufacturerData', manufacturerData], ...mfr.map((hex) => ['bytes-0xFF', hex])] as const
  for (const [source, hex = ''] of sources) {
    const mac = parseMacFromMfr(hex)
    if (!mac) continue
    collectLog('[MAC] onScanDataListener 解析命中', source, `mac=${mac}`, `hex=${hex}`)
    return mac
  }
  const parts = mfr.join('/') || '(无0xFF)'
  if (rawHex) collectLog('[MAC] bytes 里未解析出 MAC', `name=${name || iosLocalName}`, `mfr段=${parts}`, `raw=${rawHex}`)
  return ''
}

/** From a phone that lists `{ maker: data }` as JSON, or gives the plain text. */
export function parseMacFromMfrField(text: string) {
  const entries = makersIn(text)
  if (!entries.length) return parseMacFromMfr(text)
  return firstMac(entries, ([maker, data]) => {
    const format = formatOf(Number(maker))
    const hex = `hex=${frameHex(data)}`
    if (format && data.length >= format.least) {
      const mac = formatMacParts(format.mac(data))
      collectLog(`[MAC] manufacturerSpecificData${format.entry}`, `mac=${mac}`, hex)
      return mac
    }
    collectLog('[MAC] manufacturerSpecificData 条目未匹配', `companyId=${maker}`, hex)
    return ''
  })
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

function macInFields(record: AdvertisingRecord) {
  const field = fieldOf(record)
  if (field) collectLog('[MAC] 读取 manufacturerSpecificData 字段', field)
  const mac = parseMacFromMfrField(field)
  if (mac || !record.advertisingDataMap) return mac
  collectLog('[MAC] 读取 advertisingDataMap', record.advertisingDataMap)
  return parseMacFromMfrField(fieldInMap(record.advertisingDataMap))
}

export const recordOf = ({ scanRecord, scan_record, advertisementData }: Sighting): AdvertisingRecord =>
  scanRecord ?? scan_record ?? advertisementData ?? {}

/** Android knows a device by its MAC. An iPhone hides it, so that only the device itself may have told it. */
export function resolveMac(sighting: Sighting, address: string, summary: AdvertisingSummary): string {
  const { mac, macAddress, mac_address, macAddr } = sighting.device ?? {}
  const named = mac || macAddress || mac_address || macAddr
  if (named) return named.toUpperCase()
  if (getSystemInfo().platform === 'android') return address.toUpperCase()
  return cachedMac(address) || firstMac(summary.mfr, parseMacFromMfr) || macInFields(recordOf(sighting))
}
