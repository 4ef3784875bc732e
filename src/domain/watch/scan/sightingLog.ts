import type { RawSighting, Sighting } from '@/platform/bleLib'
import { getSystemInfo } from '@/platform/systemInfo'
import { collectLog, orEmpty } from '../log'
import type { AdvertisingSummary } from './advertising'
import { recordOf } from './watchMac'

/** All that a phone says of a watch that it has met for the first time. Models differ in what they tell. */
export function logRawScan(sighting: Sighting, { localName, uuids16, uuids128, mfr, rawHex }: AdvertisingSummary) {
  const { platform, brand, model } = getSystemInfo()
  const { manufacturerSpecificData, manufacturerData, advertisingDataMap, serviceData } = recordOf(sighting)
  const ids = [`uuid16=${orEmpty(uuids16.join('/'))}`, `uuid128=${orEmpty(uuids128.join('/'))}`]
  collectLog('[扫描-原始] 平台', `platform=${platform}`, `system=${brand} ${model}`)
  collectLog('[扫描-原始] device 全字段', sighting.device)
  collectLog('[扫描-原始] scan 全字段', sighting)
  collectLog('[扫描-原始] 广播解析', `name=${orEmpty(localName)}`, ...ids, `厂商数据(0xFF)=${orEmpty(mfr.join('/'))}`)
  collectLog('[扫描-原始] 广播原始hex', orEmpty(rawHex))
  collectLog(
    '[扫描-原始] Manufacturer Data 字段',
    `manufacturerSpecificData=${orEmpty(manufacturerSpecificData)}`,
    `manufacturerData=${orEmpty(manufacturerData)}`,
    `advertisingDataMap=${orEmpty(advertisingDataMap)}`,
    `serviceData=${orEmpty(serviceData)}`,
  )
}

/** A phone hears the same several times a second; it is worth one line in each scan. */
export function createHeardLog() {
  const heard = new Set<string>()
  return {
    clear: () => heard.clear(),
    take({ address, mac, name, iosLocalName, data, manufacturerData }: RawSighting) {
      const key = JSON.stringify([address, data, manufacturerData])
      if (heard.has(key)) return
      heard.add(key)
      collectLog(
        '[MAC] onScanDataListener 收到',
        `name=${orEmpty(name || iosLocalName)}`,
        `uuid=${orEmpty(mac || address)}`,
        `bytes(data)=${orEmpty(String(data ?? ''))}`,
        `manufacturerData=${orEmpty(manufacturerData)}`,
      )
    },
  }
}
