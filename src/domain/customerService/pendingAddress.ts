import { getStorage, removeStorage, setStorage } from '@/platform/storage'

const KEY = 'web_service'

/** Leaves an address of the customer service to the next page that shows a web page of its own. */
export const leaveServiceAddress = (address: string) => setStorage(KEY, address)

export const dropServiceAddress = () => removeStorage(KEY)

export function takeServiceAddress() {
  const address = getStorage<string>(KEY)
  dropServiceAddress()
  return address
}
