import type { Endpoint, Reply } from '@contract/api/endpoint'
import { watch } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { getData } from '@/domain/server/request'
import { pageAround } from '@/platform/pages'
import { bound, whileBindingsRest } from './binding'
import { forgetWatch } from './connection'
import { sharedSession } from './link/sharedSession'
import { collectLog } from './log'
import { loadConnectedDevice } from './savedWatch'

/**
 * What the server knows of the user's watch. When that is another one than this phone's, he has bound it on another
 * phone meanwhile, and this phone lets go of the former one. `onRecord` hears of each record afterwards.
 */
export function createWatchLoader<Found extends { device_mac?: string }>(
  address: Endpoint<Reply<Found>>,
  onRecord?: (record: Found) => void,
) {
  let isUpToDate = () => false
  const page = pageAround()
  const loader = createLoader({
    ask() {
      isUpToDate = whileBindingsRest()
      return getData(address, 'GET')
    },
    onRecord(record: Found) {
      const own = sharedSession.device.mac || loadConnectedDevice()?.mac
      const told = record.device_mac
      if (own && told && own.toUpperCase() !== told.toUpperCase() && isUpToDate()) {
        collectLog('[绑定] 账号已关联其他手表', `mac=${told}`)
        forgetWatch()
      }
      onRecord?.(record)
    },
  })
  // What has come so far may name the watch before. A page that rests asks anyway when it shows again.
  watch(bound, () => page?.shown !== false && loader.load())
  return loader
}
