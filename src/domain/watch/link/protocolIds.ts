import type { BleLib } from '@/platform/bleLib'
import { collectLog } from '../log'
import { NOTIFY_UUID, SERVICE_UUID, WRITE_UUID } from '../protocol/commands'

const same = (one: string, other: string) => one.toLowerCase() === other.toLowerCase()

/** A device offers several services; the last one is tried when none is the watch's. */
export function selectProtocolUUID(lib: BleLib) {
  const ids = findIds(lib)
  collectLog('[连接] 最终选中', `service=${ids.serviceUUID}`, `notify=${ids.notifyUUID}`, `write=${ids.writeUUID}`)
  return ids
}

function findIds(lib: BleLib) {
  const count = lib.getUUIDs().length || 1
  let ids = { serviceUUID: '', notifyUUID: '', writeUUID: '' }
  for (let index = 0; index < count; index++) {
    lib.setSelectUUID(index)
    ids = { serviceUUID: lib.getServiceUUID(), notifyUUID: lib.getNotityUUID(), writeUUID: lib.getWriteUUID() }
    collectLog(`[连接] 探测#${index}`, `svc=${ids.serviceUUID}`, `ntf=${ids.notifyUUID}`, `wr=${ids.writeUUID}`)
    if (same(ids.serviceUUID, SERVICE_UUID) || same(ids.writeUUID, WRITE_UUID) || same(ids.notifyUUID, NOTIFY_UUID)) return ids
  }
  collectLog('[连接] 未找到手表协议服务，使用最后一组')
  return ids
}
