import type { AddressRecord } from '@contract/records/address'
import { navigateBack, pageBelow, topPage } from '@/platform/pages'
import { setStorage } from '@/platform/storage'

/** Hands the address to the order page below, which then works the order out anew. */
export function chooseAddress({ id }: AddressRecord) {
  const below = pageBelow()
  below?.write('address_id', id)
  below?.write('is_loading_show', 0)
  setStorage('address', 1)
  return navigateBack(1, topPage())
}
