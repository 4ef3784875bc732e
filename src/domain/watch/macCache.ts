import { getStorage, setStorage } from '@/platform/storage'

const MAC_CACHE = 'bt_mac_cache'

const macs = () => getStorage<Record<string, string>>(MAC_CACHE) || {}

export const cachedMac = (address: string) => macs()[address] ?? ''

export function cacheMac(address: string, mac: string) {
  if (address && mac && cachedMac(address) !== mac) setStorage(MAC_CACHE, { ...macs(), [address]: mac })
}
